import type { BattleChapterRow } from './campaign';
import type { Asset, AttributeRow, Value } from './words';

declare module './index' {
  interface Tables {
    BraveTower: BraveTowerRow;
    BraveTowerBattle: BattleChapterRow;
    BraveTowerReward: BraveTowerRewardRow;
    BraveTowerConfig: BraveTowerConfigRow;
    braveTowerAttr: AttributeRow;
  }
}

export interface BraveTowerRow {
  id: number;
  number: number;
  rankId: number;
  rewards: Asset[];
  star: [kind: number, number: number, number: number][];
}

export interface BraveTowerRewardRow {
  id: number;
  target: [firstRank: number, lastRank: number];
  reward: Asset[];
}

export interface BraveTowerConfigRow {
  config: Value; // by row: 2 asset; 6, 7, 8 number
  id: number;
}
