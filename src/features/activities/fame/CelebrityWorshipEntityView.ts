import { type Button, component, type Label, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    CelebrityWorshipEntityView: CelebrityWorshipEntityView;
  }
}

@component('CelebrityWorshipEntityView')
export class CelebrityWorshipEntityView extends EntityView {
  v_lbl_title_!: Label;
  v_lbl_name_!: Label;
  v_lbl_server_!: Label;
  v_node_skeleton_!: SceneNode;
  /** Opens the list of former holders. */
  v_btn_top_!: Button;
  v_btn_get_!: Button;
  v_node_redPoint_!: SceneNode;
}
