import { component, type Label, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { UIBtnTab } from '../../ui/controls/UIBtnTab';

declare global {
  interface Components {
    TaoLogTabEntityView: TaoLogTabEntityView;
  }
}

@component('TaoLogTabEntityView')
export class TaoLogTabEntityView extends EntityView {
  v_lbl_title_!: Label;
  v_node_tabs_!: SceneNode;
  v_node_content_!: SceneNode;
  v_uibtntab_tab_!: UIBtnTab;
}
