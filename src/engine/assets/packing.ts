import type { Renderable } from '../drawing/Renderable';
import type { SpriteFrame } from './SpriteFrame';

/**
 * Lets code copy pictures to shared pages at run time: see `SpriteFrame.moveTo`. By default the engine copies
 * nothing, because the pictures of a bundle already share pages.
 */
export const packing = {
  /** Called before a picture is drawn with this frame. */
  pack(_picture: Renderable, _frame: SpriteFrame): void {},
  /** Called when a frame that was moved to another page is being destroyed. */
  forget(_frame: SpriteFrame): void {},
};
