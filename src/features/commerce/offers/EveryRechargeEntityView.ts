import { type Button, component, type Label } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { CountDownComp } from '../../../ui/controls/CountDownComp';

declare global {
  interface Components {
    EveryRechargeEntityView: EveryRechargeEntityView;
  }
}

@component('EveryRechargeEntityView')
export class EveryRechargeEntityView extends EntityView {
  v_lbl_monery_!: Label;
  /** The sum that the player must spend. */
  v_lbl_goal_!: Label;
  v_btn_recharge_!: Button;
  v_lbl_rechargetext_!: Label;
  v_cdc_time_!: CountDownComp;
}
