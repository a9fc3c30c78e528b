import { type Button, component } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { RankedRow } from '../social/ranking/RankDefine';
import type { UIWitBattleRankItem } from './UIWitBattleRankItem';

declare global {
  interface Components {
    'WitBattle/UIWitBattleRankInfo': UIWitBattleRankInfo;
  }
}

/** The players who have done the most damage to the boss. */
@component('WitBattle/UIWitBattleRankInfo')
export class UIWitBattleRankInfo extends BaseComponent {
  rankItems: UIWitBattleRankItem[] = [];
  myRank!: UIWitBattleRankItem;
  btn!: Button;

  updateRankData(rows: readonly RankedRow[]): void {
    this.rankItems.forEach((item, i) => item.updateData(rows[i] ?? null));
  }
}
