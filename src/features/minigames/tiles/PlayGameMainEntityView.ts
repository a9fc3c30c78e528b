import { type Button, component, type Label, type ProgressBar, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { CountDownComp } from '../../../ui/controls/CountDownComp';

declare global {
  interface Components {
    PlayGameMainEntityView: PlayGameMainEntityView;
  }
}

@component('PlayGameMainEntityView')
export class PlayGameMainEntityView extends EntityView {
  v_pro_bar_!: ProgressBar;
  /** Parent of the boxes; starts at the left end of the bar. */
  v_node_layout_!: SceneNode;
  v_lbl_exp_!: Label;
  v_cdc_time_!: CountDownComp;
  /** Shown once the season is over. */
  v_node_end_time_!: SceneNode;
  /** Its node has a `GreyComponent`. */
  v_btn_SheepGame_!: Button;
  v_btn_rank_!: Button;
  v_btn_quit_!: Button;
}
