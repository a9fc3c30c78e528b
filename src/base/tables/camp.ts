/*
 * Merges the camp tables into `Tables` as compile-time types: camps, their bosses and chapters,
 * battles and one set of parameters. Unlike config tables with a single `parm` column,
 * `CampParmRow` gives each setting a typed column of its own.
 */
import type { Asset, AssetName, AttributeId, AttributeRow, HeroFamily, TextId, UnreadRow } from './words';

declare module './index' {
  interface Tables {
    Camp: CampRow;
    CampBoss: CampBossRow;
    CampChapter: CampChapterRow;
    CampParm: CampParmRow;
    CampReward: UnreadRow;
    CampBattle: CampBattleRow;
    CampAttr: AttributeRow;
  }
}

export interface CampRow {
  id: number;
  name: TextId;
  bossAwake: number;
  reward: Asset[];
  asstReward: Asset[];
  time: number[]; // two numbers
  star?: number[];
  starAll: number;
}

export interface CampBossRow {
  id: number;
  campBattle: number;
  campName: TextId;
  passReward: Asset[];
}

export interface CampChapterRow {
  id: number;
  mission_array: number[];
  name: TextId;
  bg: AssetName;
}

export interface CampParmRow {
  time: number;
  getTeam: number[];
  headReward: number[];
  roleHead: number[];
  /**
   * In each entry `[0]` is the whole asset and `[1]` its percentage. The array type leaves the
   * length open, so the compiler does not hold the data to two entries.
   */
  addProdItem: [asset: Asset, percent: number][]; // two entries
  addProdDiamond: number[]; // two numbers
  addProd: number;
  addstone: number[][]; // five entries
}

export interface CampBattleRow {
  an: number;
  aq: HeroFamily[];
  bb: number[];
  /**
   * May be absent, unlike in `BeastIslandBattleRow`, so code that serves both needs a case for
   * undefined.
   */
  star?: number[];
  attribute: AttributeId[];
}
