import { component, type List, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    TaoRecordTabContentRankEntityView: TaoRecordTabContentRankEntityView;
  }
}

@component('TaoRecordTabContentRankEntityView')
export class TaoRecordTabContentRankEntityView extends EntityView {
  v_list_list_!: List;
  v_node_item_!: SceneNode;
  nothing!: SceneNode;
}
