import { type Button, component } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { RankedRow } from '../social/ranking/RankDefine';
import type { UIllPagodaRankItem } from './UIllPagodaRankItem';

declare global {
  interface Components {
    'Pagoda/UIllPagodaRank': UIllPagodaRank;
  }
}

/** The three best players; a tap opens the whole ranking. */
@component('Pagoda/UIllPagodaRank')
export class UIllPagodaRank extends BaseComponent {
  btnRank!: Button;
  rankItem: UIllPagodaRankItem[] = [];
  onClickRank: () => void = () => {};

  override onLoad(): void {
    this.btnRank.node.on('click', () => this.onClickRank(), this);
  }

  updateRankData(rows: readonly RankedRow[]): void {
    this.rankItem.forEach((item, i) => item.updateData(rows[i]));
  }
}
