import { component, type List, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    ArmyLogView: ArmyLogView;
  }
}

@component('ArmyLogView')
export class ArmyLogView extends EntityView {
  /** A row for each day. */
  list!: List;
  /** In place of an empty list. */
  nothing!: SceneNode;
}
