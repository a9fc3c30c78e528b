import { component, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    TaoRewardTabContentRankEntityView: TaoRewardTabContentRankEntityView;
  }
}

@component('TaoRewardTabContentRankEntityView')
export class TaoRewardTabContentRankEntityView extends EntityView {
  v_list_list_!: List;
}
