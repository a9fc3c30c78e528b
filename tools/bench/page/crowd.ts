export interface FrameResults {
  /** The time of this engine's frame divided by that of PixiJS alone, for the same crowd. */
  crowd: number;
  /** The time for 60 fighting figures divided by that for 1,500 moving sprites in PixiJS alone. */
  figures: number;
  /** The time of a frame without changes divided by that of a frame with movement. */
  idle: number;
  /** Milliseconds until a new screen is visible. */
  opening: number;
  /** The number of nodes drawn with ten screens on top of each other, divided by that for one screen. */
  stack: number;
}

/**
 * The scale of the canvas if only the script is measured: the script does the same work, and drawing takes less time.
 */
export const SMALL = 0.1;

/** Turns off the drawing of pixels, to reduce waiting. The script does all its work for a picture as usual. */
export function skipDrawing(canvas: HTMLCanvasElement): void {
  const gl = canvas.getContext('webgl2')!;
  gl.enable(gl.RASTERIZER_DISCARD);
}

export const SPRITES = 3000;
export const LABELS = 300;

/** Moves many sprites and texts to their places at a given time. */
export type Crowd = (time: number) => void;

export const PICTURE = new ImageData(32, 32);
PICTURE.data.fill(200);

export const CHARS =
  '登录游戏健康忠告抵制不良拒绝盗版注意自我保护谨防受骗上当适度益脑沉迷伤身合理安排时间享受生活';

/** A short text, different for each number. */
export function textOf(i: number): string {
  const at = (i * 7) % (CHARS.length - 4);
  return `${CHARS.slice(at, at + 4)}${i}`;
}

/** A place on the screen, whose middle is (0, 0). */
export function placeOf(i: number, time: number): { x: number; y: number } {
  return { x: ((i * 37 + time) % 700) - 350, y: ((i * 91 + time * 2) % 1200) - 600 };
}
