import { clock } from './Clock';
import { frames } from './FrameLoop';

/** Ends once the next frame has been drawn, in a turn of its own: what follows doesn't hold that frame up. */
export async function frameShown(): Promise<void> {
  await new Promise<void>((resolve) => frames.afterDraw(resolve));
  await clock.sleep(0);
}
