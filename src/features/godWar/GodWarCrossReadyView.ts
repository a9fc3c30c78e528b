import { component, type Label } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import { GameModel } from '../../models/GameModel';
import { secondsNow } from '../../models/serverClock';
import type { CountDownComp } from '../../ui/controls/CountDownComp';

declare global {
  interface Components {
    GodWarCrossReadyView: GodWarCrossReadyView;
  }
}

@component('GodWarCrossReadyView')
export class GodWarCrossReadyView extends EntityView {
  countDown!: CountDownComp;
  /** The number of servers that take part, and the number of players from each. */
  decLb1!: Label;
  decLb2!: Label;

  onClickClose(): void {}
  onClickProg(): void {}

  override onLoad(): void {
    const { MGodWarCross } = GameModel.inst;
    this.countDown.countDown(MGodWarCross.nowEndtime - secondsNow());
  }
}
