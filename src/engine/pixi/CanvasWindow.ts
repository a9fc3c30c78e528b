import { typing } from '../controls/typing';
import { display } from '../drawing/display';
import { Rect } from '../math/Rect';
import type { Vec2 } from '../math/Vec2';

/** The highest pixel ratio: more pixels cost much and show little. */
const MOST_PIXELS = 2;
/** Milliseconds that an on-screen keyboard needs to disappear. */
const KEYBOARD = 400;

/**
 * The page's canvas as the window of the game. The game chooses its layout once, for the window that it starts in;
 * later the picture keeps its shape and becomes as large as the window allows.
 */
export class CanvasWindow {
  /** The size of the picture relative to its size at the start. */
  private growth = 1;
  /** When a text field was last open during a change of the window, in `performance.now()` milliseconds. */
  private typedAt = -KEYBOARD;
  private later = 0;

  constructor(
    readonly canvas: HTMLCanvasElement,
    private readonly resized: (pixelRatio: number) => void,
  ) {
    // A page that loads in the background may have no size yet.
    const { innerWidth, innerHeight } = window;
    if (innerWidth > 0 && innerHeight > 0) display.setWindow(innerWidth, innerHeight);
  }

  /** From now on, adapts the canvas to changes of the page's window and of the game's display. */
  follow(): void {
    const fit = (): void => {
      // An on-screen keyboard makes the window smaller; the game must not shrink with it.
      if (typing.box) this.typedAt = performance.now();
      if (performance.now() - this.typedAt >= KEYBOARD) return this.fit();
      clearTimeout(this.later);
      this.later = window.setTimeout(fit, KEYBOARD);
    };
    window.addEventListener('resize', fit);
    display.on('resize', fit);
    this.watchPixelRatio();
    fit();
  }

  /** Converts a point of the page to a screen point (see `Camera`). */
  pointAt(pageX: number, pageY: number): Vec2 {
    const { left, top } = this.canvas.getBoundingClientRect();
    return display.pointAt((pageX - left) / this.growth, (pageY - top) / this.growth);
  }

  private fit(): void {
    const { windowWidth, windowHeight, contentWidth, scale } = display;
    const middle = Math.min(windowWidth, contentWidth * scale);
    this.growth = Math.min(window.innerWidth / middle, window.innerHeight / windowHeight) || 1;
    this.canvas.style.width = `${windowWidth * this.growth}px`;
    this.canvas.style.height = `${windowHeight * this.growth}px`;
    display.safeArea = readSafeArea(display.scale * this.growth);
    this.resized(this.growth * Math.min(window.devicePixelRatio, MOST_PIXELS));
  }

  /** Fits the canvas again when the pixel ratio changes, as when the window moves to another screen. */
  private watchPixelRatio(): void {
    const query = matchMedia(`(resolution: ${window.devicePixelRatio}dppx)`);
    const changed = (): void => {
      this.fit();
      this.watchPixelRatio();
    };
    query.addEventListener('change', changed, { once: true });
  }
}

/** The area that notches and rounded corners leave free, in design units; `unit` is the length of one in pixels. */
function readSafeArea(unit: number): Rect {
  const probe = document.createElement('div');
  const sides = ['top', 'right', 'bottom', 'left'].map((side) => `env(safe-area-inset-${side}, 0px)`);
  probe.style.cssText = `position:fixed;visibility:hidden;padding:${sides.join(' ')}`;
  document.body.append(probe);
  const { paddingTop, paddingRight, paddingBottom, paddingLeft } = getComputedStyle(probe);
  probe.remove();
  const units = (pixels: string): number => (parseFloat(pixels) || 0) / unit;
  const [left, top] = [units(paddingLeft), units(paddingTop)];
  return new Rect(
    left,
    top,
    display.width - left - units(paddingRight),
    display.height - top - units(paddingBottom),
  );
}
