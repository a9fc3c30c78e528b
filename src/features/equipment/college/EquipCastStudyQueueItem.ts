import { component, type Label, type ProgressBar } from '../../../engine';
import { format } from '../../../framework/common/format';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { secodeToDHOrHMSStr } from '../../../framework/common/timeTexts';
import { PathDefine } from '../../../framework/loader/PathDefine';
import type { SpriteLoader } from '../../../ui/display/SpriteLoader';
import type { StateView } from '../../../ui/display/StateView';
import { CourseState } from './EquipCastDefine';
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
  iconSp!: SpriteLoader;
  nameLb!: Label;
  curLvLb!: Label;
  nextLvLb!: Label;
  progBar!: ProgressBar;
  progLb!: Label;

  // Called by the prefab's buttons; the entity replaces them.
  onClickSpeed(): void {}
  onClickCancel(): void {}

  updateState(state: CourseState): this {
    if (state === CourseState.studing) this.state.CurState = 0;
    else if (state === CourseState.waiting) this.state.CurState = 1;
    return this;
  }

  updateAsset(icon: number | string, name: string): this {
    void this.iconSp.url(this, format(PathDefine.bookIcon, icon));
    this.nameLb.text = name;
    return this;
  }

  updateLv(now: number, next: number): this {
    this.curLvLb.text = `Lv.${now}`;
    this.nextLvLb.text = `Lv.${next}`;
    return this;
  }

  /** Shows how much of a study is done, in seconds. */
  updateProg(done: number, total: number): this {
    this.progBar.progress = done / total;
    this.progLb.text = TextLanguage.getText(Strings.s2450010) + secodeToDHOrHMSStr(total - done);
    return this;
  }

  /** Follows a study from `start` to `end`, in server seconds; it ends `cut` seconds earlier. */
  startProgCountdown(start: number, cut: number, end: number, onEnd: () => void): void {
    const total = end - start;
    followStudy(this, end - cut, (left) => void this.updateProg(total - left, total), onEnd);
  }
}
