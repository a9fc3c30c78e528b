import { component, type Label, type Sprite } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { GameModel } from '../../../models/GameModel';
import type { GradeInfo } from './ArenaPeakDefine';

declare global {
  interface Components {
    'arenaPeak/UIArenaPeakShowGradeItem': UIArenaPeakShowGradeItem;
  }
}

@component('arenaPeak/UIArenaPeakShowGradeItem')
export class UIArenaPeakShowGradeItem extends BaseComponent {
  gradeBgColor!: Sprite;
  gradeBg!: Sprite;
  gradeIcon!: Sprite;
  info1!: Label;
  info2!: Label;

  updateData({ grade, info1, info2 }: GradeInfo): void {
    const { MArenaPeak } = GameModel.inst;
    void this.gradeBgColor.url(this, MArenaPeak.getGradeBgColorUrl(grade));
    void this.gradeBg.url(this, MArenaPeak.getGradeBgUrl(grade));
    void this.gradeIcon.url(this, MArenaPeak.getGradeIconUrl(grade));
    this.info1.text = info1;
    this.info2.text = info2;
  }
}
