import { component, type List, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    ArenaRecordView: ArenaRecordView;
  }
}

@component('ArenaRecordView')
export class ArenaRecordView extends EntityView {
  /** Its cells are `ArenaRecordItem`s. */
  list!: List;
  /** Shown when there are no records. */
  empty!: SceneNode;
}
