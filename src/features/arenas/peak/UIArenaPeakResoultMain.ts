import { component, type Label, type ProgressBar, tween } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import { GameModel } from '../../../models/GameModel';
import type { StateView } from '../../../ui/display/StateView';
import { ArenaPeakGrade, type GradeStep, type PeakResult } from './ArenaPeakDefine';
import type { UIArenaPeakGradeNo } from './UIArenaPeakGradeNo';

declare global {
  interface Components {
    'arenaPeak/UIArenaPeakResoultMain': UIArenaPeakResoultMain;
  }
}

const RISE = 0.8;
/** Number of frames in which the shown score changes by one point. */
const FRAMES_A_POINT = 5;

@component('arenaPeak/UIArenaPeakResoultMain')
export class UIArenaPeakResoultMain extends EntityView {
  /** 0 if the score has risen, else 1. */
  state!: StateView;
  resoultInfo!: Label;
  score!: Label;
  bar!: ProgressBar;
  scoreNext!: Label;
  uiGradeNo!: UIArenaPeakGradeNo;
  uiGradeNoNext!: UIArenaPeakGradeNo;

  /** The score that the bar shows, until it reaches `_endNum`. */
  private _sartNum = 0;
  private _endNum = 0;
  private _disNum = 1;
  /** The score for the next step; undefined at the last one. */
  private _nextScore?: number;
  private _isKing = false;
  private _tickNum = 0;
  private _playAnim = false;

  updateData({ grade, lv, score, preScore, results, chanelScore, showAnim }: PeakResult): void {
    const hasGained = chanelScore > 0;
    this.state.CurState = hasGained ? 0 : 1;
    this.resoultInfo.text = results.join(':');
    this.score.text = `${hasGained ? '+' : ''}${chanelScore}`;
    this._nextScore = GameModel.inst.MArenaPeak.getNextGrade(grade, lv).score;
    this._isKing = grade === ArenaPeakGrade.King;
    Object.assign(this, { _sartNum: preScore, _endNum: score, _disNum: hasGained ? 1 : -1 });
    this.drawBar();
    const [before, after] = showAnim;
    if (before && after) this.rise(before, after, { grade, lv });
    else this.drawGrades({ grade, lv });
  }

  playBar(): void {
    this._playAnim = true;
  }

  override update(): void {
    if (!this._playAnim) return;
    if (++this._tickNum >= FRAMES_A_POINT) {
      this._tickNum = 0;
      this._sartNum += this._disNum;
    }
    if ((this._sartNum - this._endNum) * this._disNum >= 0) {
      this._sartNum = this._endNum;
      this._playAnim = false;
    }
    this.drawBar();
  }

  private drawBar(): void {
    const { _sartNum: shown, _nextScore: next } = this;
    this.bar.progress = next ? Math.min(shown / next, 1) : 1;
    this.scoreNext.text = this._isKing || next === undefined ? String(shown) : `${shown}/${next}`;
  }

  /** Moves the new emblem to the place of the old one, then shows the next step beside it. */
  private rise(before: GradeStep, after: GradeStep, now: GradeStep): void {
    const moved = this.uiGradeNoNext.node;
    const { x, y } = moved.position;
    const goal = this.uiGradeNo.node.position;
    this.draw(this.uiGradeNo, before);
    this.draw(this.uiGradeNoNext, after);
    tween(moved)
      .to(RISE, { position: { x: goal.x, y: goal.y } })
      .call(() => {
        moved.setPosition(x, y, 0);
        this.drawGrades(now);
      })
      .start();
  }

  private drawGrades(now: GradeStep): void {
    const next = GameModel.inst.MArenaPeak.getNextGrade(now.grade, now.lv);
    this.draw(this.uiGradeNo, now);
    this.draw(this.uiGradeNoNext, this._isKing ? { grade: ArenaPeakGrade.None, lv: 0 } : next);
  }

  private draw(badge: UIArenaPeakGradeNo, { grade, lv }: GradeStep): void {
    badge.updateData(GameModel.inst.MArenaPeak.getGradeData(grade, lv));
  }
}
