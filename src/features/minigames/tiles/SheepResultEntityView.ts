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
  /** As `SheepResult`. */
  v_state_ctrl_!: StateView;
  /** Of a victory: the time that it took, or the place that it brought. */
  v_lbl_rank_!: Label;
  /** Its rewards, or its points. */
  v_lbl_winSorce_!: Label;
  v_lbl_failSorce_!: Label;
  /** With its caption. */
  v_node_points_!: SceneNode;
  v_lbl_rebirth_!: Label;
  v_btn_rebirth_!: Button;
  v_btn_replay_!: Button;
  v_btn_win_!: Button;
  v_btn_back_!: Button;
  v_btn_close_!: Button;
}
