import type { SceneNode } from '../../engine';

/** A place to hang tools that watch the touches of a canvas. */
export const TouchBlockListener = {
  __DEBUG_RUN__(_canvas: SceneNode): void {},
};
