import type { RankTid } from '../../../base/RankTid';
import { type Button, component } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { HallCard } from './RankMainCityEntity';
import type { UIRankCityItem } from './UIRankCityItem';

declare global {
  interface Components {
    'Rank/UIRankMainCity': UIRankMainCity;
  }
}

@component('Rank/UIRankMainCity')
export class UIRankMainCity extends EntityView {
  uiRankCityItem: UIRankCityItem[] = [];
  /** Opens the hall of fame. */
  v_btn_fame!: Button;

  showTitles(rankTids: readonly RankTid[]): void {
    rankTids.forEach((rankTid, i) => void this.uiRankCityItem[i]?.showTitle(rankTid));
  }

  updateData(cards: readonly (HallCard | null)[]): void {
    this.uiRankCityItem.forEach((item, i) => item.updateData(cards[i] ?? null));
  }
}
