import { Rect } from '../math/Rect';
import { Vec2 } from '../math/Vec2';
import { Emitter } from '../scene/Emitter';

/** The side of the window that always shows the full design size; the other side depends on the window's shape. */
export enum Fit {
  WIDTH,
  HEIGHT,
}

interface DisplayEvents {
  /** The visible size changed. */
  resize: [];
}

/** Converts between the window and design units. The visible area is `width` x `height` design units. */
class Display extends Emitter<DisplayEvents> {
  designWidth = 720;
  designHeight = 1280;
  /** The width of the central part that matters, in design units: left and right of it there is only a border. */
  contentWidth = 720;
  fit = Fit.WIDTH;
  /** The size of the window in pixels. */
  windowWidth = 720;
  windowHeight = 1280;
  /** The part that notches and the like leave free, in design units from the top left: `y` is covered at the top. */
  safeArea = new Rect(0, 0, 720, 1280);

  /** Pixels per design unit. */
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

  /** Converts a point of the window, in pixels from its top left corner, to a screen point (see `Camera`). */
  pointAt(pixelX: number, pixelY: number): Vec2 {
    return new Vec2(pixelX / this.scale, (this.windowHeight - pixelY) / this.scale);
  }

  setDesign(width: number, height: number, fit: Fit): void {
    this.designWidth = width;
    this.designHeight = height;
    this.fit = fit;
    this.emit('resize');
  }

  /** Called once at the start by the code that owns the window. */
  setWindow(width: number, height: number): void {
    this.windowWidth = width;
    this.windowHeight = height;
    this.emit('resize');
  }
}

/** Rounds down, but treats 2.9999999 as 3: divisions lose the last digit. */
function wholeUnits(value: number): number {
  return Math.floor(value + 1e-6);
}

export const display = new Display();
