import { type Button, component, type Label, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    SheepMainEntityView: SheepMainEntityView;
  }
}

@component('SheepMainEntityView')
export class SheepMainEntityView extends EntityView {
  /** Parent of the board's layers. */
  v_node_game_!: SceneNode;
  /** Place of the tiles that were put aside. */
  v_node_up_!: SceneNode;
  /** The first place of the tray. */
  v_node_bottom_!: SceneNode;
  /** Parent of moving tiles, above all others. */
  v_node_move_!: SceneNode;
  /** Shown while one place of the tray is left. */
  v_node_warning_!: SceneNode;
  v_btn_three_!: Button;
  v_btn_match_!: Button;
  v_btn_back_!: Button;
  v_btn_shuffle_!: Button;
  /** Numbers of the player's tools, in the order of the buttons above. */
  v_lbl_pro1_!: Label;
  v_lbl_pro2_!: Label;
  v_lbl_pro3_!: Label;
  v_lbl_pro4_!: Label;
  v_lbl_prcess_!: Label;
  v_btn_rank_!: Button;
  v_btn_quit_!: Button;
}
