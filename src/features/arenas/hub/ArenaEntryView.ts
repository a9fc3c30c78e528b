import { component, type List } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    ArenaEntryView: ArenaEntryView;
  }
}

@component('ArenaEntryView')
export class ArenaEntryView extends EntityView {
  /** Its cells are `ArenaEntryItem`s. */
  list!: List;
}
