import {
  type Button,
  component,
  type Label,
  type List,
  type ProgressBar,
  type RichText,
  type SceneNode,
} from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { CountDownComp } from '../../ui/controls/CountDownComp';
import type { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    HangUpEntityView: HangUpEntityView;
  }
}

@component('HangUpEntityView', { single: true })
export class HangUpEntityView extends EntityView {
  v_lbl_time_!: Label;
  v_pro_time_!: ProgressBar;
  /** What has been found so far; each row has an "assetItem". */
  v_list_reward_!: List;
  v_lbl_null_rewards_!: SceneNode;
  /** What an hour brings: its children are made from the first one. */
  v_node_pass_reward_!: SceneNode;
  v_lbl_vip_desc_!: Label;
  v_cdc_role_time_!: CountDownComp;
  v_node_role_limit_!: SceneNode;
  v_rt_role_limit_!: RichText;
  v_btn_get_!: Button;

  // Speed-ups: with diamonds, and for an advertisement
  v_btn_add1_!: Button;
  /** 0 free, 1 for its price. */
  v_add1_state_!: StateView;
  v_lbl_btn1_name_!: Label;
  v_lbl_diaCostLb_!: Label;
  v_lbl_btn1_!: Label;
  v_btn_add2_!: Button;
  v_lbl_btn2_!: Label;
  /** All that belongs to the advertisement. */
  v_node_adv_!: SceneNode;

  // The idle card
  v_node_top_!: SceneNode;
  v_node_topasset_!: SceneNode;
  v_btn_buy_!: Button;
  v_node_data_!: SceneNode;
  v_lbl_day_!: Label;
}
