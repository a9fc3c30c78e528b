import { type Button, component, type List } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    CelebrityMainEntityView: CelebrityMainEntityView;
  }
}

@component('CelebrityMainEntityView')
export class CelebrityMainEntityView extends EntityView {
  v_list_top_list_!: List;
  v_list_bottom_!: List;
  v_btn_task_!: Button;
  /** Opens the ranking of the most honoured players. */
  v_btn_people_!: Button;
}
