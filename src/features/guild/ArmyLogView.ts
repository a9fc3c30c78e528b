import { component, type List, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    ArmyLogView: ArmyLogView;
  }
}

@component('ArmyLogView')
export class ArmyLogView extends EntityView {
  /** One row for each day. */
  list!: List;
  /** Shown instead of an empty list. */
  nothing!: SceneNode;
}
