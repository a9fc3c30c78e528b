import type { SceneNode, Vec2 } from '../../../engine';

/** The middle of a node's own rectangle, in the world. */
export const centreOf = ({ worldPosition, anchorX, anchorY, width, height }: SceneNode): Vec2 =>
  worldPosition.plus({ x: (0.5 - anchorX) * width, y: (0.5 - anchorY) * height });
