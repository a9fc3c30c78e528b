import { component, type Label } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { StateView } from '../../ui/display/StateView';
import { type EditEntry, stateOf } from './EditEntry';

declare global {
  interface Components {
    EmbattleEditItem: EmbattleEditItem;
  }
}

/** A team in the list of teams to edit. */
@component('EmbattleEditItem')
export class EmbattleEditItem extends BaseComponent {
  lb!: Label;

  updateView(entry: EditEntry, isSelected: boolean): void {
    const looks = this.node.getComponent(StateView);
    if (!looks) return;
    looks.CurState = stateOf(entry, isSelected);
    this.lb.text = entry.lb;
  }
}
