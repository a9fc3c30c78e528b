import { type Button, component, type Label, type Sprite } from '../../../engine';
import { EntityTickView } from '../../../framework/ecs/EntityTickView';
import { onTimeStyle, style } from '../../../framework/common/timeTexts';
import { SysDefine } from '../../../base/SysDefine';
import { GameModel } from '../../../models/GameModel';
import { ArenaPeakGrade, type OwnStanding } from './ArenaPeakDefine';
import type { UIArenaPeakGradeNo } from './UIArenaPeakGradeNo';
import type { UIArenaPeakRankMain } from './UIArenaPeakRankMain';
import type { UIArenaPeakRankScore } from './UIArenaPeakRankScore';

declare global {
  interface Components {
    'arenaPeak/UIArenaPeakMain': UIArenaPeakMain;
  }
}

@component('arenaPeak/UIArenaPeakMain')
export class UIArenaPeakMain extends EntityTickView {
  btnBattle!: Button;
  btnEmbattle!: Button;
  /** Opens the former champions. */
  btnBZ!: Button;
  btnBattleRecord!: Button;
  btnTask!: Button;
  btnShop!: Button;
  uiScore!: UIArenaPeakRankScore;
  uiGradeNo!: UIArenaPeakGradeNo;
  /** The name of the grade. */
  gradeIcon!: Sprite;
  showTime!: Label;
  uiRank!: UIArenaPeakRankMain;
  /** Seconds left in the season. */
  private _time = 0;

  override onLoad(): void {
    this.addTickEvent(this.tick, this);
  }

  updateTime(seconds: number): void {
    this._time = seconds;
    this.tick();
  }

  updateData({ grade, lv, score }: OwnStanding, seconds: number): void {
    const { MArenaPeak } = GameModel.inst;
    this._time = seconds;
    const showData = { msgId: SysDefine.ArenaPeakShowGradeEntity };
    this.uiGradeNo.updateData({ ...MArenaPeak.getGradeData(grade, lv), showData });
    void this.gradeIcon.url(this, MArenaPeak.getGradeIconUrl(grade));
    const next = MArenaPeak.getNextGrade(grade, lv).score;
    if (grade === ArenaPeakGrade.King || next === undefined) this.uiScore.updateData(score);
    else this.uiScore.updateNextData(score, next);
  }

  private tick(): void {
    // Ticks pause while another screen covers this one and while the phone sleeps.
    if (this._time > 0) this._time = Math.max(GameModel.inst.MArenaPeak.getTimeData(), 0);
    this.showTime.text = this._time === 0 ? '' : onTimeStyle(this._time, style.DDHH_HHMMSS);
  }
}
