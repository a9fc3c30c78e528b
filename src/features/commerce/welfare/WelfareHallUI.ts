import { component, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { UIPageTab1 } from '../../../ui/controls/UIPageTab1';

declare global {
  interface Components {
    WelfareHallUI: WelfareHallUI;
  }
}

@component('WelfareHallUI')
export class WelfareHallUI extends EntityView {
  tabNode!: SceneNode;
  page!: UIPageTab1;
}
