import { component, type List, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    CelebrityRankEntityView: CelebrityRankEntityView;
  }
}

@component('CelebrityRankEntityView')
export class CelebrityRankEntityView extends EntityView {
  v_list_list_!: List;
  /** Holds the player's own row. */
  v_node_item_!: SceneNode;
}
