import { component, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    TaoTaskEntityView: TaoTaskEntityView;
  }
}

@component('TaoTaskEntityView')
export class TaoTaskEntityView extends EntityView {
  v_list_list_!: List;
}
