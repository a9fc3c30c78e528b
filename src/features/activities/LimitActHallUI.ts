import { component, type Label, type SceneNode, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { UIPageTab1 } from '../../ui/controls/UIPageTab1';

declare global {
  interface Components {
    LimitActHallUI: LimitActHallUI;
  }
}

@component('LimitActHallUI')
export class LimitActHallUI extends EntityView {
  /** Name of the hall. */
  titleLb!: Label;
  bg!: Sprite;
  /** Parent of the open page. */
  containerParent!: SceneNode;
  page!: UIPageTab1;
}
