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
  /** The rewards found so far; each row has an item named "assetItem". */
  v_list_reward_!: List;
  v_lbl_null_rewards_!: SceneNode;
  /** The rewards per hour; all children are copies of the first. */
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
  /** Everything for speed-ups by advertisement. */
  v_node_adv_!: SceneNode;

  // The card for idle time
  v_node_top_!: SceneNode;
  v_node_topasset_!: SceneNode;
  v_btn_buy_!: Button;
  v_node_data_!: SceneNode;
  v_lbl_day_!: Label;
}
