/*
 * Types the tower's tables for lookup by path; a mission's daily and normal rewards are separate
 * lists, and only the box reward may be absent.
 */
import type { Asset, AttributeId, AttributeRow, HeroFamily, UnreadRow } from './words';

declare module './index' {
  interface Tables {
    TowerMission: TowerMissionRow;
    TowerBuffer: UnreadRow;
    TowerBattle: TowerBattleRow;
    TowerAttr: AttributeRow;
  }
}

export interface TowerMissionRow {
  id: number;
  SN: number;
  reward: Asset[];
  rewardTen?: Asset[]; // floors with a box
  dailyReward: Asset[];
}

export interface TowerBattleRow {
  an: number;
  aq: HeroFamily[];
  bb: number[];
  attribute: AttributeId[];
}
