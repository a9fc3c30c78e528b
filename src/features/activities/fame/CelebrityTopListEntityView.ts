import { component, type Label, type List } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    CelebrityTopListEntityView: CelebrityTopListEntityView;
  }
}

@component('CelebrityTopListEntityView')
export class CelebrityTopListEntityView extends EntityView {
  v_lbl_title_!: Label;
  v_list_list_!: List;
}
