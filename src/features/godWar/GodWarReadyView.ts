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
  /** Number of arena places that qualify for the war. */
  rankLimitLb!: Label;
  /** Whether the player's arena place qualifies, and the place itself. */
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
