import { component, type Label, type List, type ProgressBar } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { secodeToDHOrHMSStr } from '../../../framework/common/timeTexts';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { EquipCastBookIcon } from './EquipCastBookIcon';
import { followStudy } from './followStudy';

declare global {
  interface Components {
    EquipCastSpeedView: EquipCastSpeedView;
  }
}

@component('EquipCastSpeedView')
export class EquipCastSpeedView extends EntityView {
  icon!: EquipCastBookIcon;
  curLvLb!: Label;
  nextLvLb!: Label;
  progBar!: ProgressBar;
  timeLb!: Label;
  /** Rows of `CastSpeedRow`. */
  list!: List;

  setLv(now: number, next: number): this {
    this.curLvLb.text = `Lv.${now}`;
    this.nextLvLb.text = `Lv.${next}`;
    return this;
  }

  /** Follows a study from `start` to `end`, in server seconds; it ends `cut` seconds earlier. */
  setTime(start: number, cut: number, end: number, onEnd: () => void): this {
    const show = (left: number): void => {
      this.progBar.progress = 1 - left / (end - start);
      const isOver = left === 0;
      const words = TextLanguage.getText(isOver ? Strings.s3110051 : Strings.s2450010);
      this.timeLb.text = isOver ? words : words + secodeToDHOrHMSStr(left);
    };
    followStudy(this, end - cut, show, onEnd);
    return this;
  }
}
