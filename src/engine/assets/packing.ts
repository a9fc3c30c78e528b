import type { Renderable } from '../drawing/Renderable';
import type { SpriteFrame } from './SpriteFrame';

/**
 * Lets code gather pictures on shared pages while the game runs: see `SpriteFrame.moveTo`. By itself the layer leaves
 * them where they are, as those of a bundle share pages already.
 */
export const packing = {
  /** The picture is about to be drawn with this frame. */
  pack(_picture: Renderable, _frame: SpriteFrame): void {},
  /** A frame that lies on another page is being destroyed. */
  forget(_frame: SpriteFrame): void {},
};
