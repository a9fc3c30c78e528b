import { component, type Label } from '../../engine';
import { GameModel } from '../../models/GameModel';
import { GodWarCountView } from './GodWarCountView';

declare global {
  interface Components {
    GodWarReadyView: GodWarReadyView;
  }
}

@component('GodWarReadyView')
export class GodWarReadyView extends GodWarCountView {
  countDownLb!: Label;
  /** How many places in the arena lead to the war. */
  rankLimitLb!: Label;
  /** Whether the player's own does, and which it is. */
  stateLb!: Label;
  selfRankLb!: Label;

  onClickClose(): void {}
  onClickReward(): void {}
  onClickArena(): void {}

  override onLoad(): void {
    super.onLoad();
    this.countTo(this.countDownLb, () => GameModel.inst.MGodWar.nowEndtime);
  }
}
