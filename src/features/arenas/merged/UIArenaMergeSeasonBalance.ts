import type { RankTid } from '../../../base/RankTid';
import { component } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { UIRankContent } from '../../social/ranking/UIRankContent';
import { RowGround, type UIArenaPeakRankItem } from '../peak/UIArenaPeakRankItem';

declare global {
  interface Components {
    'arenaMerge/UIArenaMergeSeasonBalance': UIArenaMergeSeasonBalance;
  }
}

/** The final ranking of a season. */
@component('arenaMerge/UIArenaMergeSeasonBalance')
export class UIArenaMergeSeasonBalance extends EntityView {
  uiRank!: UIRankContent;
  uimyRank!: UIArenaPeakRankItem;

  updateData(rankTid: RankTid, args?: number): void {
    this.uiRank.updateRankId(rankTid, args, RowGround.others);
    void this.uimyRank.updateRankId(rankTid, args, true, RowGround.own);
  }
}
