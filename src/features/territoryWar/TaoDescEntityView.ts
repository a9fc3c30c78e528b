import { component, type Label, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    TaoDescEntityView: TaoDescEntityView;
  }
}

@component('TaoDescEntityView')
export class TaoDescEntityView extends EntityView {
  v_lbl_desc1_!: Label;
  v_lbl_desc2_!: Label;
  v_lbl_desc3_!: Label;
  v_list_list_!: List;
}
