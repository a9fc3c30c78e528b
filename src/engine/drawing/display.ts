import { Rect } from '../math/Rect';
import { Vec2 } from '../math/Vec2';
import { Emitter } from '../scene/Emitter';

/** Which side of the design size holds; the other follows the window. */
export enum Fit {
  WIDTH,
  HEIGHT,
}

interface DisplayEvents {
  /** The visible size changed. */
  resize: [];
}

/** How the window shows design units. The visible area is `width` x `height` of them. */
class Display extends Emitter<DisplayEvents> {
  designWidth = 720;
  designHeight = 1280;
  /** The middle of the picture that always counts: beside it there is only a border. In design units. */
  contentWidth = 720;
  fit = Fit.WIDTH;
  /** The window in pixels. */
  windowWidth = 720;
  windowHeight = 1280;
  /** Without what the device covers at its edges, in design units from the top left: `y` is lost at the top. */
  safeArea = new Rect(0, 0, 720, 1280);

  /** Pixels for one design unit. */
  get scale(): number {
    return this.fit === Fit.WIDTH
      ? this.windowWidth / this.designWidth
      : this.windowHeight / this.designHeight;
  }

  get width(): number {
    return wholeUnits(this.windowWidth / this.scale);
  }

  get height(): number {
    return wholeUnits(this.windowHeight / this.scale);
  }

  /** The screen point (see `Camera`) at a place of the window, in pixels from its top left corner. */
  pointAt(pixelX: number, pixelY: number): Vec2 {
    return new Vec2(pixelX / this.scale, (this.windowHeight - pixelY) / this.scale);
  }

  setDesign(width: number, height: number, fit: Fit): void {
    this.designWidth = width;
    this.designHeight = height;
    this.fit = fit;
    this.emit('resize');
  }

  /** Said once at the start, by whoever owns the window. */
  setWindow(width: number, height: number): void {
    this.windowWidth = width;
    this.windowHeight = height;
    this.emit('resize');
  }
}

/** Rounded down, but not for a hair that a division lost. */
function wholeUnits(value: number): number {
  return Math.floor(value + 1e-6);
}

export const display = new Display();
