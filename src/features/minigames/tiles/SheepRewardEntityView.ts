import { component, type List, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    SheepRewardEntityView: SheepRewardEntityView;
  }
}

@component('SheepRewardEntityView')
export class SheepRewardEntityView extends EntityView {
  v_list_rewardList_!: List;
  v_node_selfNode_!: SceneNode;
}
