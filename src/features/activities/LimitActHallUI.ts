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
  /** Names the hall. */
  titleLb!: Label;
  bg!: Sprite;
  /** Holds the page of the chosen activity. */
  containerParent!: SceneNode;
  page!: UIPageTab1;
}
