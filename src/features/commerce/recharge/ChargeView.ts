import { component, type List } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    ChargeView: ChargeView;
  }
}

@component('ChargeView')
export class ChargeView extends EntityView {
  list!: List;
}
