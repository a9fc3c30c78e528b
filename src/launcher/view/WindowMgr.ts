import { display, Fit } from '../../engine';

/** Fits the canvas to the window. */
export class WindowMgr {
  /**
   * Windows whose height is at most this multiple of their width keep the height of the canvas; all others keep its
   * width.
   */
  static readonly mixRate = 1.775;
  static canvasWidth = display.designWidth;
  static canvasHeight = display.designHeight;
  /** The part of the canvas that full-screen views fill. */
  static viewPortWidth = display.designWidth;
  static viewPortHeight = display.designHeight;

  private static design = { width: display.designWidth, height: display.designHeight };

  static calculate(): void {
    const { width, height } = WindowMgr.design;
    const { windowWidth, windowHeight } = display;
    const aspect = windowHeight / windowWidth;
    const isWide = height / width > aspect && aspect <= WindowMgr.mixRate;
    WindowMgr.canvasWidth = isWide ? (height * windowWidth) / windowHeight : width;
    WindowMgr.canvasHeight = isWide ? height : width * aspect;
    WindowMgr.viewPortWidth = width;
    WindowMgr.viewPortHeight = WindowMgr.canvasHeight;
    display.setDesign(WindowMgr.canvasWidth, WindowMgr.canvasHeight, isWide ? Fit.HEIGHT : Fit.WIDTH);
  }
}
