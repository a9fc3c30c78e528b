export interface FrameResults {
  /** Our frame with the crowd against that of PixiJS alone. */
  crowd: number;
  /** 60 figures that fight against 1,500 moving sprites of PixiJS alone. */
  figures: number;
  /** A still frame against a moving one. */
  idle: number;
  /** Milliseconds until a new screen shows. */
  opening: number;
  /** Nodes drawn with ten screens on top of each other, against one. */
  stack: number;
}

/** So large are pictures whose script alone counts: it does the same for them, and they are there sooner. */
export const SMALL = 0.1;

/** The script still does all that it does for a picture; it waits less for the last one. */
export function skipDrawing(canvas: HTMLCanvasElement): void {
  const gl = canvas.getContext('webgl2')!;
  gl.enable(gl.RASTERIZER_DISCARD);
}

export const SPRITES = 3000;
export const LABELS = 300;

/** Shows many sprites and texts at their places of a time. */
export type Crowd = (time: number) => void;

export const PICTURE = new ImageData(32, 32);
PICTURE.data.fill(200);

export const CHARS =
  '登录游戏健康忠告抵制不良拒绝盗版注意自我保护谨防受骗上当适度益脑沉迷伤身合理安排时间享受生活';

/** A short text, another one for each number. */
export function textOf(i: number): string {
  const at = (i * 7) % (CHARS.length - 4);
  return `${CHARS.slice(at, at + 4)}${i}`;
}

/** Somewhere on the screen, with the middle at (0, 0). */
export function placeOf(i: number, time: number): { x: number; y: number } {
  return { x: ((i * 37 + time) % 700) - 350, y: ((i * 91 + time * 2) % 1200) - 600 };
}
