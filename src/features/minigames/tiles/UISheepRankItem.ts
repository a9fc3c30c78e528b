import { component, type Label, type Sprite } from '../../../engine';
import type { UIArenaPeakRankNo } from '../../arenas/peak/UIArenaPeakRankNo';
import { getRankBgUrl } from '../../../ui/helpers/Rank';
import type { RankTid } from '../../../base/RankTid';
import { GameModel } from '../../../models/GameModel';
import type { RankedRow } from '../../social/ranking/RankDefine';
import { UIRankBaseItem } from '../../social/ranking/UIRankBaseItem';
import type { UIAvatarComp } from '../../../ui/composite/UIAvatarComp';

declare global {
  interface Components {
    'Rank/UISheepRankItem': UISheepRankItem;
  }
}

/** A row in the ranking of tiles. */
@component('Rank/UISheepRankItem')
export class UISheepRankItem extends UIRankBaseItem {
  avatar!: UIAvatarComp;
  playName!: Label;
  rankNo!: UIArenaPeakRankNo;
  /** Always hidden: the ranking shows no times. */
  showTime!: Label;
  score!: Label;
  bg!: Sprite;

  override updateData({ RankPlayer, playerIntro }: RankedRow): void {
    this.showTime.node.active = false;
    this.avatar.updateData(playerIntro);
    this.playName.text = playerIntro?.name ?? '';
    this.rankNo.updateData(RankPlayer.rank);
    this.score.text = String(RankPlayer.v1);
    void this.bg.url(this, getRankBgUrl(RankPlayer.rank));
  }

  /** Shows the player's own place. */
  async updateRankId(rankTid: RankTid, args?: number): Promise<void> {
    const row = await GameModel.inst.MRank.getMyRankPlayerInfo(rankTid, args);
    if (row && this.valid) this.updateData(row);
  }
}
