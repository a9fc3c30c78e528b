import { reportError } from '../scene/errors';
import { scenes } from '../scene/scenes';
import { frames } from '../time/FrameLoop';

/** Something that goes on from frame to frame, also while its node is hidden. */
export interface Mover {
  readonly valid: boolean;
  move(dt: number): void;
}

/** All that go on. They may come and go meanwhile. */
export const movers = new Set<Mover>();

frames.addStep((dt) => {
  for (const mover of movers) {
    try {
      mover.move(dt);
    } catch (error) {
      reportError(error);
    }
  }
});
scenes.onRestart(() => {
  // Those of nodes that wait in pools go on.
  for (const mover of movers) if (!mover.valid) movers.delete(mover);
});
