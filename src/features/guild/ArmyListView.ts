import { type Button, component, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    ArmyListView: ArmyListView;
  }
}

@component('ArmyListView')
export class ArmyListView extends EntityView {
  list!: List;
  btnFind!: Button;
  btnCreate!: Button;
}
