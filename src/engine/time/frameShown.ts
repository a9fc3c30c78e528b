import { clock } from './Clock';
import { frames } from './FrameLoop';

/** Runs `call` after the next frame has been drawn, in a task of its own: a touch in between is answered first. */
export function afterFrame(call: () => void): void {
  frames.afterDraw(() => void clock.after(0, call));
}

/** Resolves after the next frame has been drawn, in a task of its own, so as not to delay that frame. */
export const frameShown = (): Promise<void> => new Promise((resolve) => afterFrame(resolve));
