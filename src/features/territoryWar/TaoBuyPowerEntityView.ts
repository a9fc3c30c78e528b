import { component, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    TaoBuyPowerEntityView: TaoBuyPowerEntityView;
  }
}

@component('TaoBuyPowerEntityView')
export class TaoBuyPowerEntityView extends EntityView {
  v_list_list_!: List;
}
