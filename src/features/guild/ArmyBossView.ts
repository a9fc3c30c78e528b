import { type Button, component, type Label, type ProgressBar, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { StateView } from '../../ui/display/StateView';
import type { ArmyBossRankItem } from './ArmyBossRankItem';

declare global {
  interface Components {
    ArmyBossView: ArmyBossView;
  }
}

@component('ArmyBossView')
export class ArmyBossView extends EntityView {
  /** Contains an `ArmyBossItem` for each floor that is shown. */
  bossLayout!: SceneNode;
  skeletonNode!: SceneNode;
  floorLb!: Label;
  bloodLb!: Label;
  bloodPg!: ProgressBar;
  rankItems!: ArmyBossRankItem[];
  rewardLayout!: SceneNode;
  cntLb!: Label;
  /** 1 while the next boss is awaited. */
  cdState!: StateView;
  cdLb!: Label;
  btnRank!: Button;
  btnFight!: Button;
  btnWeek!: Button;

  clickRankInfo(): void {}
  clickChallage(): void {}
  clickWeekReward(): void {}

  override onLoad(): void {
    this.btnRank.node.on('click', () => this.clickRankInfo());
    this.btnFight.node.on('click', () => this.clickChallage());
    this.btnWeek.node.on('click', () => this.clickWeekReward());
  }
}
