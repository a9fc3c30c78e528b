import { component, type Label, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { SpriteLoader } from '../../ui/display/SpriteLoader';

declare global {
  interface Components {
    ChickenRunAchieveView: ChickenRunAchieveView;
  }
}

@component('ChickenRunAchieveView')
export class ChickenRunAchieveView extends EntityView {
  itemList!: List;
  /** The badge's icon; `resLab` shows how many badges the player has. */
  icon!: SpriteLoader;
  resLab!: Label;
}
