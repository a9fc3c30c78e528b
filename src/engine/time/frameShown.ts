import { clock } from './Clock';
import { frames } from './FrameLoop';

/** Calls once the next frame has been drawn, in a turn of its own: a touch in between is answered first. */
export function afterFrame(call: () => void): void {
  frames.afterDraw(() => void clock.after(0, call));
}

/** Ends once the next frame has been drawn, in a turn of its own: what follows doesn't hold that frame up. */
export const frameShown = (): Promise<void> => new Promise((resolve) => afterFrame(resolve));
