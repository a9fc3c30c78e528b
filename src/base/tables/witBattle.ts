import type { BattleEntry } from './campaign';
import type { Asset, AttributeRow, TextId } from './words';

declare module './index' {
  interface Tables {
    WitBattle: WitBattleRow;
    WitBattleConfig: WitBattleConfigRow;
    WitBattleReward: WitBattleRewardRow;
    WitBattleArmy: WitBattleRewardRow;
    CrossWitBattleConfig: WitBattleConfigRow;
    CrossWitBattleReward: WitBattleRewardRow;
    CrossWitBattleArmy: WitBattleRewardRow;
    WitBattleAttr: AttributeRow;
  }
}

export interface WitBattleEntry extends BattleEntry {
  texing: number[]; // board skills
}

export interface WitBattleRow {
  a: number;
  j: WitBattleEntry[];
}

export interface WitBattleConfigRow {
  des: TextId[];
  diamond: number[];
}

export interface WitBattleRewardRow {
  id: number;
  rankId: number;
  rank: number[];
  rewards: Asset[];
}
