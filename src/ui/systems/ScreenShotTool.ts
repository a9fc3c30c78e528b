import { type Camera, frames, isValid, RenderTexture } from '../../engine';
import { getCanvasSize } from '../../framework/common/uiNodes';

export class ScreenShotTool {
  /**
   * Returns what the camera sees in the next frame, at this percentage of the canvas size. The caller must destroy the
   * picture.
   */
  static async screenShot(camera: Camera, percent = 100): Promise<RenderTexture> {
    const { width, height } = getCanvasSize();
    const texture = new RenderTexture((width * percent) / 100, (height * percent) / 100);
    camera.enabled = true;
    camera.target = texture;
    await new Promise<void>((resolve) => frames.afterDraw(resolve));
    if (isValid(camera)) {
      camera.enabled = false;
      camera.target = null;
    }
    return texture;
  }
}
