import { PSC } from '../../../base/PSC';
import { RankTid } from '../../../base/RankTid';
import { type Button, component, type Label, type SceneNode } from '../../../engine';
import { format } from '../../../framework/common/format';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { GameMgr } from '../../../framework/hub/GameMgr';
import { Global } from '../../../framework/hub/Global';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import { renderAsset } from '../../../items/AssetHelper';
import { GameModel } from '../../../models/GameModel';
import { floorOf } from '../../beastIsland/rules/floors';
import type { UIAvatarComp } from '../../../ui/composite/UIAvatarComp';
import type { StateView } from '../../../ui/display/StateView';
import { RewardState, type RewardRow, stateOf } from './RankRewardDefine';

declare global {
  interface Components {
    'Rank/UIRankRewardItem': UIRankRewardItem;
  }
}

/** A milestone with its reward, and the first player who reached it. */
@component('Rank/UIRankRewardItem')
export class UIRankRewardItem extends BaseComponent {
  taskTitle!: Label;
  rewardNode!: AssetDefaultComp;
  nameLabel!: Label;
  uiHead!: UIAvatarComp;
  /** 1 if a player has reached the milestone. */
  state!: StateView;
  button!: Button;
  /** A `RewardState`. */
  rewardState!: StateView;
  redNode!: SceneNode;

  private rankTid!: RankTid;
  private row: RewardRow | null = null;

  override onLoad(): void {
    this.button.node.on('click', this.tap, this);
  }

  updateData(rankTid: RankTid, row: RewardRow): void {
    Object.assign(this, { rankTid, row });
    const { playerInfo } = row;
    this.taskTitle.text = titleOf(rankTid, row.value);
    renderAsset(this.rewardNode, row.reward);
    this.state.CurState = playerInfo ? 1 : 0;
    if (playerInfo) {
      this.nameLabel.text = playerInfo.playerIntro?.name ?? '';
      this.uiHead.updateData(playerInfo.playerIntro);
    }
    const state = stateOf(row);
    this.rewardState.CurState = state;
    this.redNode.active = state === RewardState.Claimable;
  }

  private tap(): void {
    const { rankTid, row } = this;
    if (row === null) return;
    const state = stateOf(row);
    if (state === RewardState.Claimable)
      void GameMgr.inst.sendMsgToServer(PSC.RankMelon, { rankTid, index: row.index + 1 });
    else Global.showTipId(state === RewardState.Claimed ? Strings.s4040553 : Strings.s3080001);
  }
}

function titleOf(rankTid: RankTid, value: number): string {
  const text = TextLanguage.getText(Number(GameModel.inst.MRank.getRankRawData(rankTid)?.rewardDec ?? 0));
  return format(text, rankTid === RankTid.R20 ? (floorOf(value)?.name ?? '') : value);
}
