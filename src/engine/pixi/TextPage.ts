import { CanvasSource, Texture, type WebGLRenderer } from 'pixi.js';
import { Shelves, type Spot } from './Shelves';

const WIDTH = 2048;
const HEIGHT = 512;

/** A canvas that many texts share. What was drawn on it in a frame goes to the graphics card in one piece. */
export class TextPage {
  static readonly width = WIDTH;
  static readonly height = HEIGHT;

  readonly shelves = new Shelves(WIDTH, HEIGHT);
  readonly texture: Texture;
  readonly brush: CanvasRenderingContext2D;
  #fresh: { left: number; top: number; right: number; bottom: number } | null = null;

  constructor() {
    const canvas = document.createElement('canvas');
    canvas.width = WIDTH;
    canvas.height = HEIGHT;
    // Kept in main memory: from there it is uploaded fastest, and it outlives a lost graphics context.
    this.brush = canvas.getContext('2d', { willReadFrequently: true })!;
    this.texture = new Texture({ source: new CanvasSource({ resource: canvas }) });
  }

  /** Wipes a place to draw on it. */
  open({ x, y, width, height }: Spot): void {
    this.brush.clearRect(x, y, width, height);
    const old = this.#fresh ?? { left: x, top: y, right: x, bottom: y };
    this.#fresh = {
      left: Math.min(old.left, x),
      top: Math.min(old.top, y),
      right: Math.max(old.right, x + width),
      bottom: Math.max(old.bottom, y + height),
    };
  }

  upload(renderer: WebGLRenderer): void {
    const fresh = this.#fresh;
    if (fresh === null) return;
    this.#fresh = null;
    const { source } = this.texture;
    const isNew = !source._gpuData[renderer.uid];
    // Only a texture that was not bound makes its unit the active one, which the upload goes to.
    if (!isNew) renderer.texture.unbind(this.texture);
    renderer.texture.bind(this.texture, 0); // a new one is uploaded whole by this
    if (isNew) return;
    const { gl } = renderer;
    if (!('texStorage2D' in gl)) {
      source.update();
      return;
    }
    const { left, top, right, bottom } = fresh;
    const multiplied = gl.getParameter(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL) as boolean;
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, true);
    gl.pixelStorei(gl.UNPACK_SKIP_PIXELS, left);
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, top);
    const [width, height] = [right - left, bottom - top];
    gl.texSubImage2D(
      gl.TEXTURE_2D,
      0,
      left,
      top,
      width,
      height,
      gl.RGBA,
      gl.UNSIGNED_BYTE,
      this.brush.canvas,
    );
    gl.pixelStorei(gl.UNPACK_SKIP_PIXELS, 0);
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0);
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, multiplied);
  }
}
