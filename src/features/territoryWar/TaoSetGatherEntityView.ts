import { component, type Button, type Label, type List, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    TaoSetGatherEntityView: TaoSetGatherEntityView;
  }
}

@component('TaoSetGatherEntityView')
export class TaoSetGatherEntityView extends EntityView {
  /** Shows the first territory, which stands above the list. */
  v_node_item_!: SceneNode;
  /** The other territories. */
  v_list_list_!: List;
  v_lbl_select_!: Label;
  v_btn_select_!: Button;
}
