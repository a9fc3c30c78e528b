import { component, type Label, type ProgressBar } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { StateView } from '../../ui/display/StateView';
import type { EquipCastBookIcon } from './EquipCastBookIcon';

declare global {
  interface Components {
    EquipCastStudyQueueItem: EquipCastStudyQueueItem;
  }
}

/** A course that is studied, or waits. */
@component('EquipCastStudyQueueItem')
export class EquipCastStudyQueueItem extends BaseComponent {
  /** 1 for one that waits. */
  state!: StateView;
  book!: EquipCastBookIcon;
  curLvLb!: Label;
  nextLvLb!: Label;
  progBar!: ProgressBar;
  progLb!: Label;

  // The entity fills them in.
  onClickSpeed(): void {}
  onClickCancel(): void {}
}
