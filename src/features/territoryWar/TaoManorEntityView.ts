import { component, type Button, type Label, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    TaoManorEntityView: TaoManorEntityView;
  }
}

@component('TaoManorEntityView')
export class TaoManorEntityView extends EntityView {
  /** A row for each page, with the places of its crystals below "childs". */
  v_list_map_!: List;
  /** The numbers of the pages. */
  v_list_map_di_!: List;
  v_lbl_title_!: Label;
  /** The guild that holds the territory. */
  v_lbl_army_!: Label;
  v_btn_box_!: Button;
  v_btn_quit_!: Button;
}
