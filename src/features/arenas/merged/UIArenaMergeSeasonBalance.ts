import type { RankTid } from '../../../base/RankTid';
import { component } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { UIRankContent } from '../../social/ranking/UIRankContent';
import type { UIArenaPeakRankItem } from '../peak/UIArenaPeakRankItem';

declare global {
  interface Components {
    'arenaMerge/UIArenaMergeSeasonBalance': UIArenaMergeSeasonBalance;
  }
}

/** What lies behind the rows of others, and behind the player's. */
const OTHERS = 1;
const OWN = 2;

/** How a season has ended. */
@component('arenaMerge/UIArenaMergeSeasonBalance')
export class UIArenaMergeSeasonBalance extends EntityView {
  uiRank!: UIRankContent;
  uimyRank!: UIArenaPeakRankItem;

  updateData(rankTid: RankTid, args?: number): void {
    this.uiRank.updateRankId(rankTid, args, OTHERS);
    void this.uimyRank.updateRankId(rankTid, args, true, OWN);
  }
}
