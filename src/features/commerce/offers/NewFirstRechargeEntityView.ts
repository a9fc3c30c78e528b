import { type Button, component, type Label, type List } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    NewFirstRechargeEntityView: NewFirstRechargeEntityView;
  }
}

@component('NewFirstRechargeEntityView')
export class NewFirstRechargeEntityView extends EntityView {
  /** A cell for each day. */
  v_list_rewards_!: List;
  v_btn_pre_!: Button;
  v_btn_next_!: Button;
  v_btn_recharge_!: Button;
  v_lbl_rechargetext_!: Label;
  v_btn_get_!: Button;
}
