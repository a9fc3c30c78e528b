import { component, type Label, type ProgressBar } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { secodeToDHOrHMSStr } from '../../../framework/common/timeTexts';
import type { StateView } from '../../../ui/display/StateView';
import type { EquipCastBookIcon } from './EquipCastBookIcon';
import { followStudy } from './followStudy';

declare global {
  interface Components {
    EquipCastStudyQueueItem: EquipCastStudyQueueItem;
  }
}

/** A course that is studied, or waits. */
@component('EquipCastStudyQueueItem')
export class EquipCastStudyQueueItem extends BaseComponent {
  /** 1 for a waiting course, else 0. */
  state!: StateView;
  book!: EquipCastBookIcon;
  curLvLb!: Label;
  nextLvLb!: Label;
  progBar!: ProgressBar;
  progLb!: Label;

  // Called by the prefab's buttons; the entity replaces them.
  onClickSpeed(): void {}
  onClickCancel(): void {}

  updateLv(now: number, next: number): void {
    this.curLvLb.text = `Lv.${now}`;
    this.nextLvLb.text = `Lv.${next}`;
  }

  /** Shows how many seconds a waiting course will take. */
  updateProg(needed: number): void {
    this.unscheduleAll();
    this.progBar.progress = 0;
    this.progLb.text = TextLanguage.getText(Strings.s2450010) + secodeToDHOrHMSStr(needed);
  }

  startProgCountdown(end: number, full: number, onEnd: () => void): void {
    followStudy(this, {
      end,
      label: this.progLb,
      words: TextLanguage.getText(Strings.s2450010),
      onTick: (left) => (this.progBar.progress = 1 - left / full),
      onEnd,
    });
  }
}
