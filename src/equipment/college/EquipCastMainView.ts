import { component, type Label } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { StateView } from '../../ui/display/StateView';
import type { EquipCastBookIcon } from './EquipCastBookIcon';
import { followStudy } from './followStudy';

declare global {
  interface Components {
    EquipCastMainView: EquipCastMainView;
  }
}

@component('EquipCastMainView')
export class EquipCastMainView extends EntityView {
  /** 1 while a course is studied. */
  studingState!: StateView;
  studied!: EquipCastBookIcon;
  studingTimeLb!: Label;
  /** How far the courses of each place have come: hats, weapons, shoes, clothes. */
  bookLbs!: Label[];

  // The entity fills in both.
  onClickSpeed(): void {}
  onClickQueue(): void {}

  setStuding(courseId: number, end: number, onEnd: () => void): void {
    this.studingState.CurState = 1;
    this.studied.updateView(courseId);
    followStudy(this, { end, label: this.studingTimeLb, onEnd });
  }

  setIdle(): void {
    this.unscheduleAll();
    this.studingState.CurState = 0;
  }
}
