import { type Button, component, type Label, type List, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { CountDownComp } from '../../../ui/controls/CountDownComp';

declare global {
  interface Components {
    EveryRechargeListEntityView: EveryRechargeListEntityView;
  }
}

@component('EveryRechargeListEntityView')
export class EveryRechargeListEntityView extends EntityView {
  v_list_list_!: List;
  v_lbl_progress_!: Label;
  v_cdc_countDownLb_!: CountDownComp;
  v_btn_all_recharge_!: Button;
  v_lbl_all_recharge_!: Label;
  /** Takes the bonus, whose items lie on the button. */
  v_btn_get_!: Button;
  v_node_redPoint_!: SceneNode;
}
