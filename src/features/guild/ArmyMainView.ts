import { component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    ArmyMainView: ArmyMainView;
  }
}

@component('ArmyMainView')
export class ArmyMainView extends EntityView {
  /** The hall or the list hangs here. */
  tabNode!: SceneNode;
}
