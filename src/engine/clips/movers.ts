import { isClear } from '../drawing/Veil';
import { reportError } from '../scene/errors';
import type { SceneNode } from '../scene/SceneNode';
import { scenes } from '../scene/scenes';
import { frames } from '../time/FrameLoop';

/** Something that goes on from frame to frame, also while its node is hidden: somebody may wait for its end. */
export interface Mover {
  readonly valid: boolean;
  readonly node: SceneNode;
  /** It goes round and tells nobody, so that it may rest where nobody looks. */
  readonly mayRest: boolean;
  move(dt: number): void;
}

/** All that go on. They may come and go meanwhile. */
export const movers = new Set<Mover>();

frames.addStep((dt) => {
  for (const mover of movers) {
    try {
      if (mover.valid && mover.mayRest && !isClear(mover.node)) continue;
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
