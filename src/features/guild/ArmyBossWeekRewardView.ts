import { type Button, component, type Label, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { LabelEx } from '../../ui/display/LabelEx';
import type { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    ArmyBossWeekRewardView: ArmyBossWeekRewardView;
  }
}

@component('ArmyBossWeekRewardView')
export class ArmyBossWeekRewardView extends EntityView {
  titleLb!: LabelEx;
  floorLb!: Label;
  firstRewardList!: List;
  rewardList!: List;
  myRankLb!: Label;
  /** 0 when the reward can be taken. */
  state!: StateView;
  btn!: Button;

  clickReward(): void {}

  override onLoad(): void {
    this.btn.node.on('click', () => this.clickReward());
  }
}
