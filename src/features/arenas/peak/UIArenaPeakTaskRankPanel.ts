import { SysDefine } from '../../../base/SysDefine';
import { component, type Label, type List } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { GameModel } from '../../../models/GameModel';
import { ST } from '../../tasks/TaskDefine';
import type { GreyComponent } from '../../../ui/display/GreyComponent';
import type { OwnStanding, SeasonReward } from './ArenaPeakDefine';
import { UIArenaPeakTaskSeasonItem } from './UIArenaPeakTaskSeasonItem';

declare global {
  interface Components {
    'arenaPeak/UIArenaPeakTaskRankPanel': UIArenaPeakTaskRankPanel;
  }
}

/** The rewards for each place at the end of a season, and the player's own results. */
@component('arenaPeak/UIArenaPeakTaskRankPanel')
export class UIArenaPeakTaskRankPanel extends BaseComponent {
  list!: List;
  title!: Label;
  /** The grade; in the merged arena the place. */
  grade!: Label;
  /** In the merged arena, the player's grade. */
  other!: Label;
  score!: Label;
  time!: Label;
  /** Makes the button grey, because season rewards are sent by mail. */
  uiGrey!: GreyComponent;
  private rewards: readonly SeasonReward[] = [];

  override onLoad(): void {
    this.list.renderEvent = (node, i) => {
      if (this.rewards[i]) node.getComponent(UIArenaPeakTaskSeasonItem)!.updateData(this.rewards[i]);
    };
  }

  updateSeasonData(rewards: readonly SeasonReward[], own: OwnStanding): void {
    const isMerged = own.sysId === SysDefine.S101;
    this.rewards = rewards;
    this.list.numItems = rewards.length;
    this.title.text = TextLanguage.getText(isMerged ? Strings.s3191042 : Strings.s2440060);
    this.grade.text = isMerged ? (own.rankName ?? '') : own.gradeName;
    this.score.text = GameModel.inst.MArenaPeak.getScoreFullName(own.score);
    this.uiGrey.enableGrey = own.state !== ST.canget;
    this.time.text = own.time;
    this.time.node.active = own.time !== '';
    this.other.node.active = isMerged;
    this.other.text = own.gradeName;
  }
}
