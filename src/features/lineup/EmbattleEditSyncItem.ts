import { component, type Label } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { StateView } from '../../ui/display/StateView';
import { type EditEntry, stateOf } from './EditEntry';

declare global {
  interface Components {
    EmbattleEditSyncItem: EmbattleEditSyncItem;
  }
}

/** A team in the list of those that can be overwritten by a copy. */
@component('EmbattleEditSyncItem')
export class EmbattleEditSyncItem extends BaseComponent {
  state!: StateView;
  lb!: Label;

  updateView(entry: EditEntry, isSelected: boolean): void {
    this.state.CurState = stateOf(entry, isSelected);
    this.lb.text = entry.lb;
  }
}
