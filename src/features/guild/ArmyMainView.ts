import { component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    ArmyMainView: ArmyMainView;
  }
}

@component('ArmyMainView')
export class ArmyMainView extends EntityView {
  /** Parent of the hall or the list. */
  tabNode!: SceneNode;
}
