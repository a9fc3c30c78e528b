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

  updateData(cards: readonly (HallCard | null)[]): void {
    this.uiRankCityItem.forEach((item, i) => item.updateData(cards[i] ?? null));
  }
}
