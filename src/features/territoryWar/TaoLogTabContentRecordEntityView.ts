import { component, type List, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    TaoLogTabContentRecordEntityView: TaoLogTabContentRecordEntityView;
  }
}

@component('TaoLogTabContentRecordEntityView')
export class TaoLogTabContentRecordEntityView extends EntityView {
  v_list_list_!: List;
  /** Shown instead of an empty list. */
  nothing!: SceneNode;
}
