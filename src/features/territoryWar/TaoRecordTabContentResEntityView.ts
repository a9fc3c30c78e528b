import { component, type Label, type List, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    TaoRecordTabContentResEntityView: TaoRecordTabContentResEntityView;
  }
}

@component('TaoRecordTabContentResEntityView')
export class TaoRecordTabContentResEntityView extends EntityView {
  /** Title of the last column. */
  v_lbl_three_!: Label;
  v_list_list_!: List;
  v_node_item_!: SceneNode;
  nothing!: SceneNode;
}
