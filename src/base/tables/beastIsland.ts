/*
 * Describes the rows of the beast island tables and merges them into `Tables`, with no effect at
 * run time. Missions, difficulties, plunder and achievements each carry their own asset lists,
 * while general settings sit in a table of numbered rows whose value changes shape from row to
 * row.
 */
import type { Asset, AssetName, AttributeId, AttributeRow, HeroFamily, TextId, Value } from './words';

declare module './index' {
  interface Tables {
    BeastIslandMission: BeastIslandMissionRow;
    BeastIslandDifficulty: BeastIslandDifficultyRow;
    BeastIslandPlunder: BeastIslandPlunderRow;
    BeastIslandEmbattle: BeastIslandEmbattleRow;
    BeastIslandAchieve: BeastIslandAchieveRow;
    BeastIslandParm: BeastIslandParmRow;
    BeastIslandBattle: BeastIslandBattleRow;
    BeastIslandAttr: AttributeRow;
  }
}

export interface BeastIslandMissionRow {
  id: number;
  name: string;
  difficulty: number;
  level_id: number[];
  buff_our: number[];
  objective: number[];
  buff: number[];
  objective_2: number[];
  reward: Asset[];
}

export interface BeastIslandDifficultyRow {
  id: number;
  title_icon: AssetName;
  num_icon: AssetName;
  hang_reward: Asset[];
}

export interface BeastIslandPlunderRow {
  id: number;
  name: TextId;
  unlock_id: number;
  reward: Asset[];
  rewardWeight: number[];
}

export interface BeastIslandEmbattleRow {
  box_id: number;
  /**
   * Both columns carry one key, so change them together, or lookups by `id` and by `box_id` would
   * find different rows.
   */
  id: number; // same as box_id
  ex_unlock: number;
  af_unlock: number;
}

export interface BeastIslandAchieveRow {
  id: number;
  difficulty: number;
  level_id: number;
  reward: Asset[];
}

export interface BeastIslandParmRow {
  config_id: number;
  id: number; // same as config_id
  /**
   * Row 13 nests its range: in [[1, 3], 20] the stars are `entry[0][0]` and `entry[0][1]`, and the
   * percentage is `entry[1]`.
   */
  parm: Value; // by row: 1 asset[]; 2, 3, 4, 9, 10, 14, 15, 16, 19 number; 7 [floor, slots][]; 12 number[] (two); 13 [[low star, high star], percent][]; 17 [kind, price][]
}

export interface BeastIslandBattleRow {
  an: number;
  id: number; // same as an
  /**
   * Bare families without a count, unlike the pairs in `EnemyWave`, so code that destructures
   * those pairs does not fit here.
   */
  aq: HeroFamily[];
  bb: number[];
  star: number[];
  attribute: AttributeId[];
}
