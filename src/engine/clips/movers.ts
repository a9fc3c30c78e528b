import { isClear } from '../drawing/Veil';
import { reportError } from '../scene/errors';
import type { SceneNode } from '../scene/SceneNode';
import { scenes } from '../scene/scenes';
import { frames } from '../time/FrameLoop';

/** Something that moves from frame to frame, also while its node is hidden: code may wait for its end. */
export interface Mover {
  readonly valid: boolean;
  readonly node: SceneNode;
  /** True for an endless movement without events: it can pause while its node is not visible. */
  readonly mayRest: boolean;
  move(dt: number): void;
}

/** Everything that is moving. Movers may be added and removed during a frame. */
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
  // Movers whose nodes wait in pools continue.
  for (const mover of movers) if (!mover.valid) movers.delete(mover);
});
