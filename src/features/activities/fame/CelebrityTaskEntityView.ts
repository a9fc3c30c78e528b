import { component, type List } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    CelebrityTaskEntityView: CelebrityTaskEntityView;
  }
}

@component('CelebrityTaskEntityView')
export class CelebrityTaskEntityView extends EntityView {
  v_list_list_!: List;
}
