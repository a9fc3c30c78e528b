import { component, type List, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    ArenaRecordView: ArenaRecordView;
  }
}

@component('ArenaRecordView')
export class ArenaRecordView extends EntityView {
  /** Of `ArenaRecordItem`. */
  list!: List;
  /** Shown while nobody has fought. */
  empty!: SceneNode;
}
