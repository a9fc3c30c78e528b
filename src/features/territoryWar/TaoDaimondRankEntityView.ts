import { component, type List, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    TaoDaimondRankEntityView: TaoDaimondRankEntityView;
  }
}

@component('TaoDaimondRankEntityView')
export class TaoDaimondRankEntityView extends EntityView {
  v_node_titles_!: SceneNode;
  v_node_item_!: SceneNode;
  v_list_list_!: List;
  /** The template for the player's own row. */
  v_node_tmp_!: SceneNode;
}
