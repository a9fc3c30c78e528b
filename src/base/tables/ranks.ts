import type { Asset, TextId, UnreadRow, Value } from './words';

declare module './index' {
  interface Tables {
    Rank: RankRow;

    mlineRank: UnreadRow;
    mlineRankReward: UnreadRow;
    mlineRankFreeReward: UnreadRow;
    powerRank: UnreadRow;
    powerRankReward: UnreadRow;
    powerRankFreeReward: UnreadRow;
    stoneRank: UnreadRow;
    stoneRankReward: UnreadRow;
    stoneRankFreeReward: UnreadRow;
    weaponRank: UnreadRow;
    weaponRankReward: UnreadRow;
    weaponRankFreeReward: UnreadRow;
    recruitRank: UnreadRow;
    recruitRankReward: UnreadRow;
    recruitRankFreeReward: UnreadRow;
    prayRank: UnreadRow;
    prayRankReward: UnreadRow;
    prayRankFreeReward: UnreadRow;
    ritesRank: UnreadRow;
    ritesRankReward: UnreadRow;
    ritesRankFreeReward: UnreadRow;

    crossRecruitRank: UnreadRow;
    crossRecruitRankReward: UnreadRow;
    crossRecruitRankFreeReward: UnreadRow;
    crossPrayRank: UnreadRow;
    crossPrayRankReward: UnreadRow;
    crossPrayRankFreeReward: UnreadRow;
    crossRitesRank: UnreadRow;
    crossRitesRankReward: UnreadRow;
    crossRitesRankFreeReward: UnreadRow;
  }
}

export interface RankRow {
  name: TextId;
  rankDec: TextId;
  rankDec2: TextId;
  icon?: Value; // only set for the rankings of a single people
  show: number;
  id: number;
  system?: number;
  progress?: number[];
  service_reward?: Asset[]; // one reward for each step of the progress
  rewardDec?: TextId;
}
