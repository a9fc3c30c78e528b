import { type Button, component, type Label, type List, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { CountDownComp } from '../../../ui/controls/CountDownComp';

declare global {
  interface Components {
    LimitGiftEntityView: LimitGiftEntityView;
  }
}

@component('LimitGiftEntityView')
export class LimitGiftEntityView extends EntityView {
  v_cdc_time_!: CountDownComp;
  /** All gifts in their order. */
  v_list_assetList_!: List;
  v_btn_left_!: Button;
  v_btn_right_!: Button;
  v_btn_buy_!: Button;
  /** What a purchase adds to the player's VIP points. */
  v_node_vip_!: SceneNode;
  v_lbl_vip_!: Label;
}
