import { component, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    TaoRewardTabContentManorEntityView: TaoRewardTabContentManorEntityView;
  }
}

@component('TaoRewardTabContentManorEntityView')
export class TaoRewardTabContentManorEntityView extends EntityView {
  v_list_list_!: List;
}
