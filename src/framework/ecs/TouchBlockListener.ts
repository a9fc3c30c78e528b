import type { SceneNode } from '../../engine';

/** Developer tools that watch the touches of a canvas can be added here. */
export const TouchBlockListener = {
  __DEBUG_RUN__(_canvas: SceneNode): void {},
};
