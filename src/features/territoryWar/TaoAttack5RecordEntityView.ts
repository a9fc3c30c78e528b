import { component, type Label, type List, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    TaoAttack5RecordEntityView: TaoAttack5RecordEntityView;
  }
}

@component('TaoAttack5RecordEntityView')
export class TaoAttack5RecordEntityView extends EntityView {
  v_lbl_title_!: Label;
  v_node_content_!: SceneNode;
  v_list_list_!: List;
}
