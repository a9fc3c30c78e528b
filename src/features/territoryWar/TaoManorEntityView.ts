import { component, type Button, type Label, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    TaoManorEntityView: TaoManorEntityView;
  }
}

@component('TaoManorEntityView')
export class TaoManorEntityView extends EntityView {
  /** One row for each page; the places of its crystals are below "childs". */
  v_list_map_!: List;
  /** The page numbers. */
  v_list_map_di_!: List;
  v_lbl_title_!: Label;
  /** The guild that holds the territory. */
  v_lbl_army_!: Label;
  v_btn_box_!: Button;
  v_btn_quit_!: Button;
}
