/*
 * Types two sets of six tables, where each `cross` table has the same row type as its plain
 * counterpart, so that the same code can work on either set and a changed column affects both.
 */
import type { Asset, AssetName, TextId, Value } from './words';

declare module './index' {
  interface Tables {
    chikenAndEgg: ChikenAndEggRow;
    ceBoss: CeBossRow;
    ceConfig: CeConfigRow;
    ceBuff: CeBuffRow;
    cePerReward: BossRankRewardRow;
    ceTeamReward: BossRankRewardRow;

    crossChikenAndEgg: ChikenAndEggRow;
    crossCeBoss: CeBossRow;
    crossCeConfig: CeConfigRow;
    crossCeBuff: CeBuffRow;
    crossCePerReward: BossRankRewardRow;
    crossCeTeamReward: BossRankRewardRow;
  }
}

export interface ChikenAndEggRow {
  id: number;
  act: number;
  reward: Asset[];
}

export interface CeBossRow {
  id: number;
  hp: number;
  shop: number;
  name1: TextId;
  name2: TextId;
  modle1: AssetName;
  modle2: AssetName;
}

export interface CeConfigRow {
  id: number;
  config: Value; // by row: 5 asset[] (1, 10 and 20 draws); 7 [raffle records, attack records]; 10 number
}

export interface CeBuffRow {
  id: number;
  config: [percent: number, seconds: number];
  text: TextId;
  icon: AssetName;
}

/**
 * `CarnieReward` and `MatchReward` of the carnival use this type as well, so a change here reaches
 * beyond the egg tables.
 */
export interface BossRankRewardRow {
  rank: [from: number, to: number];
  reward: Asset[];
}
