import { type Button, component, type Label, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    SheepResultEntityView: SheepResultEntityView;
  }
}

@component('SheepResultEntityView')
export class SheepResultEntityView extends EntityView {
  /** Shows one of the states of `SheepResult`. */
  v_state_ctrl_!: StateView;
  /** After a victory: the time needed, or the place in the ranking. */
  v_lbl_rank_!: Label;
  /** After a victory: the rewards or the points. */
  v_lbl_winSorce_!: Label;
  v_lbl_failSorce_!: Label;
  /** Parent of the points and their caption. */
  v_node_points_!: SceneNode;
  v_lbl_rebirth_!: Label;
  v_btn_rebirth_!: Button;
  v_btn_replay_!: Button;
  v_btn_win_!: Button;
  v_btn_back_!: Button;
  v_btn_close_!: Button;
}
