/*
 * Types the guild's tables for lookup by path, with `ArmyConfig` keeping values of several forms
 * in one column.
 */
import type { Asset, AttributeId, AttributeRow, HeroFamily, TextId, Value } from './words';

declare module './index' {
  interface Tables {
    Army: ArmyRow;
    ArmyConfig: ArmyConfigRow;
    ArmyDonate: ArmyDonateRow;
    ArmyDonateReward: ArmyDonateRewardRow;
    ArmyReward: ArmyRewardRow;
    ArmyBattle: ArmyBattleRow;
    ArmyAttr: AttributeRow;
  }
}

export interface ArmyRow {
  Id: number;
  maxMenber: number;
  exp: number;
}

export interface ArmyConfigRow {
  Id: number;
  /**
   * Rows 8 and 10 look alike but differ in depth: `parm[0]` is a whole [low, high, days] entry in
   * row 8 and just the low number in row 10.
   */
  parm: Value; // by row: 2, 13 asset; 4, 9, 11, 12, 16 number; 8 [low, high, days][]; 10 [low, high]
}

export interface ArmyDonateRow {
  Id: number;
  cost: number;
  point: number;
  rewardExp: number;
  contribute: number;
  reward: Asset;
  name: TextId;
}

export interface ArmyDonateRewardRow {
  Id: number;
  cost: number;
  reward: Asset[];
  reward2: Asset[];
}

export interface ArmyRewardRow {
  id: number;
  boss: number;
  killReward: Asset[];
  /**
   * Five columns instead of a list, so the number 1 to 5 is part of the key.
   */
  weekReward1: Asset[];
  weekReward2: Asset[];
  weekReward3: Asset[];
  weekReward4: Asset[];
  weekReward5: Asset[];
}

export interface ArmyBattleRow {
  an: number;
  aq: HeroFamily[];
  bb: number[];
  star: number[];
  attribute: AttributeId[];
}
