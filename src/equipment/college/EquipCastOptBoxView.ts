import { component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { UIPageTab1 } from '../../ui/controls/UIPageTab1';

declare global {
  interface Components {
    EquipCastOptBoxView: EquipCastOptBoxView;
  }
}

@component('EquipCastOptBoxView')
export class EquipCastOptBoxView extends EntityView {
  tabNode!: SceneNode;
  pageTab!: UIPageTab1;
}
