import type { Asset, AssetName, TextId, UnreadRow } from './words';

/** Tables of hero draws and eggs. */
declare module './index' {
  interface Tables {
    Recruit: RecruitRow;
    RecruitPool: UnreadRow;
    CountryRecruit: CountryRecruitRow;
    ActRecruitUp: ActRecruitUpRow;
    Orient: OrientRow;
    OrientPool: OrientPoolRow;
    EggRecruit: EggRecruitRow;
    EggReward: UnreadRow;
    EggScore: EggScoreRow;
  }
}

export interface RecruitRow {
  id: number;
  name: TextId;
  cost: Asset;
  ten_cost: Asset;
  cost2?: Asset; // price of one ticket; may be absent
  free_cd: number;
  free_time: number;
  max_time: number;
  total_score: number;
  vip_lv: number;
}

export interface CountryRecruitRow {
  id: number;
  cost: Asset;
  ten_cost: Asset;
  max_time: number;
  country: number;
  name: TextId;
}

export interface ActRecruitUpRow {
  id: number;
  heroId: [leftHeroId: number, rightHeroId: number];
  team: number[];
  decChoose: TextId;
  dec: TextId;
  decTeam: TextId;
  country: number;
  leftSp: AssetName;
  rightSp: AssetName;
}

export interface OrientRow {
  id: number;
  VIP: number;
  cost: Asset[];
  ten_cost: Asset[];
  cost2: [kind: number, amount: number][];
  ten_cost2: Asset[];
  max_time: number;
  pool: number[];
  rate: number[];
}

export interface OrientPoolRow {
  id: number;
  rewardId: number;
  showID: number;
  VIP: [lowest: number, highest: number];
  reward: Asset[];
  /** Percent by which each VIP level raises the amount; 0 for heroes and weapons. */
  vipGain: number;
}

export interface EggRecruitRow {
  id: number;
  cost: Asset;
  des: TextId;
}

export interface EggScoreRow {
  Id: number;
  score: number;
  reward: Asset;
}
