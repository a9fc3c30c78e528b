import { component, type Button, type Label, type List, type SceneNode, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    TaoTopEntityView: TaoTopEntityView;
  }
}

@component('TaoTopEntityView')
export class TaoTopEntityView extends EntityView {
  /** Place for the figure of the champion's hero. */
  v_node_skeleton_!: SceneNode;
  v_node_nobody_!: SceneNode;
  v_node_body_!: SceneNode;
  v_lbl_army_name_!: Label;
  v_lbl_server_!: Label;
  v_spr_flag_!: Sprite;
  v_lbl_name_!: Label;
  /** Parent of the row for the player's guild. */
  v_node_item_!: SceneNode;
  v_list_list_!: List;
  v_btn_rank_!: Button;
}
