import { type Button, component, type Label, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    HangUpPrivilegeEntityView: HangUpPrivilegeEntityView;
  }
}

@component('HangUpPrivilegeEntityView', { single: true })
export class HangUpPrivilegeEntityView extends EntityView {
  /** Its children are the card's rewards. */
  v_node_topasset_!: SceneNode;
  v_btn_buy_!: Button;
  v_lbl_price_!: Label;
  v_node_data_!: SceneNode;
  v_lbl_day_!: Label;
}
