import { component, type Label } from '../engine';
import { EntityView } from '../framework/ecs/EntityView';
import { style } from '../framework/helpers/timeTexts';
import { GameModel } from '../models/GameModel';
import type { CountDownComp } from '../ui/controls/CountDownComp';

declare global {
  interface Components {
    GodWarCrossReadyView: GodWarCrossReadyView;
  }
}

@component('GodWarCrossReadyView')
export class GodWarCrossReadyView extends EntityView {
  countDown!: CountDownComp;
  /** How many servers take part, and how many each of them sends. */
  decLb1!: Label;
  decLb2!: Label;

  onClickClose(): void {}
  onClickProg(): void {}

  override onLoad(): void {
    const { MGodWarCross, MGlobal } = GameModel.inst;
    const left = MGodWarCross.nowEndtime - MGlobal.getSecondsTime();
    this.countDown.setStyle(style.DDHH_HHMMSS).setCountDown(left).startTime();
  }
}
