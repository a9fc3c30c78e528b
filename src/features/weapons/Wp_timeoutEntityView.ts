import { type Button, component, type Label, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    Wp_timeoutEntityView: Wp_timeoutEntityView;
  }
}

@component('Wp_timeoutEntityView')
export class Wp_timeoutEntityView extends EntityView {
  v_lbl_desc_!: Label;
  v_btn_goto_!: Button;
  /** The item that shows the weapon. */
  v_node_assetItem_!: SceneNode;
}
