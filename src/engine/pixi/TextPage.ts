import { CanvasSource, Texture, type WebGLRenderer } from 'pixi.js';
import { Shelves, type Spot } from './Shelves';

const WIDTH = 2048;
const HEIGHT = 512;
/** Empty pixels around each text, because smoothing mixes in neighbouring pixels. */
const GAP = 1;

/** The part of a shelf that changed since the last upload. */
interface Fresh {
  readonly left: number;
  readonly right: number;
  readonly height: number;
}

/**
 * A canvas that many texts share. What changed on it in a frame is uploaded to the graphics card, one area per shelf.
 */
export class TextPage {
  static readonly width = WIDTH;
  static readonly height = HEIGHT;
  /** The size of the largest text that fits on a page. */
  static readonly room = { width: WIDTH - 2 * GAP, height: HEIGHT - 2 * GAP };

  private readonly shelves = new Shelves(WIDTH, HEIGHT);
  readonly texture: Texture;
  readonly brush: CanvasRenderingContext2D;
  /** Changed areas by the y position of their shelf. */
  private fresh = new Map<number, Fresh>();

  constructor() {
    const canvas = document.createElement('canvas');
    canvas.width = WIDTH;
    canvas.height = HEIGHT;
    // Kept in main memory: uploading is fastest from there, and it survives a lost graphics context.
    this.brush = canvas.getContext('2d', { willReadFrequently: true })!;
    this.texture = new Texture({ source: new CanvasSource({ resource: canvas }) });
  }

  /** Reserves an area to draw on; null when there is no room. */
  take(width: number, height: number): Spot | null {
    const place = this.shelves.take(width + 2 * GAP, height + 2 * GAP);
    if (place === null) return null;
    this.wipe(place);
    return { x: place.x + GAP, y: place.y + GAP, width, height };
  }

  giveBack({ x, y, width, height }: Spot): void {
    this.shelves.giveBack({ x: x - GAP, y: y - GAP, width: width + 2 * GAP, height: height + 2 * GAP });
  }

  /** Clears the area, where an earlier text may be left. */
  private wipe({ x, y, width, height }: Spot): void {
    this.brush.clearRect(x, y, width, height);
    const { left, right, height: high } = this.fresh.get(y) ?? { left: x, right: x, height };
    this.fresh.set(y, {
      left: Math.min(left, x),
      right: Math.max(right, x + width),
      height: Math.max(high, height),
    });
  }

  upload(renderer: WebGLRenderer): void {
    if (this.fresh.size === 0) return;
    const pieces = [...this.fresh];
    this.fresh.clear();
    const { source } = this.texture;
    const isNew = !source._gpuData[renderer.uid];
    // Uploads go to the active texture unit, and `bind` only activates a unit for a texture that was not bound.
    if (!isNew) renderer.texture.unbind(this.texture);
    renderer.texture.bind(this.texture, 0); // uploads a new texture completely
    if (isNew) return;
    const { gl } = renderer;
    if (!('texStorage2D' in gl)) {
      source.update();
      return;
    }
    const { canvas } = this.brush;
    const multiplied = gl.getParameter(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL) as boolean;
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, true);
    for (const [top, { left, right, height }] of pieces) {
      gl.pixelStorei(gl.UNPACK_SKIP_PIXELS, left);
      gl.pixelStorei(gl.UNPACK_SKIP_ROWS, top);
      const place = [left, top, right - left, height] as const;
      gl.texSubImage2D(gl.TEXTURE_2D, 0, ...place, gl.RGBA, gl.UNSIGNED_BYTE, canvas);
    }
    gl.pixelStorei(gl.UNPACK_SKIP_PIXELS, 0);
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0);
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, multiplied);
  }
}
