/*
 * Merges the row types of three arena families into `Tables`, purely at compile time. The config
 * tables hold one setting per row, with the row number deciding what `parm` means, while the
 * level, daily and season tables pair a condition with its reward. The form of `target` differs
 * between families, so code written for one cannot simply be reused for another.
 */
import type { PlacedPiece } from './campaign';
import type { WeekTaskRow } from './tasks';
import type { Asset, AttributeRow, BoardMapId, UnreadRow, Value } from './words';

declare module './index' {
  interface Tables {
    ArenaConfig: ArenaConfigRow;
    ArenaReward: ArenaRewardRow;
    ArenaAi: UnreadRow;
    ArenaBattle: UnreadRow;
    ArenaAttr: AttributeRow;

    topArenaConfig: TopArenaConfigRow;
    topArenaLevel: TopArenaLevelRow;
    topArenaDaily: WeekTaskRow;
    topArenaSeason: TopArenaSeasonRow;
    XPeakGroup: UnreadRow;

    mergeArenaConfig: MergeArenaConfigRow;
    mergeArenaLevel: MergeArenaLevelRow;
    mergeArenaDaily: MergeArenaDailyRow;
    mergeArenaSeason: MergeArenaSeasonRow;
    mergeArenaMap: MergeArenaMapRow;
    mergeArenaNpc: UnreadRow;
    mergeArenaAttr: AttributeRow;
  }
}

export interface ArenaConfigRow {
  Id: number;
  parm: Value; // by row: 3, 4, 16, 18 number; 5 [place, extra score][]; 6 to 11 one reward card each; 15, 19 number[]
}

export interface ArenaRewardRow {
  Id: number;
  /**
   * A lone number is one rank, and a pair such as [4, 10] is a range, so test with `Array.isArray`
   * before comparing.
   */
  rank: number | [first: number, last: number];
  reward_d: Asset[];
  reward_s: Asset[];
}

export interface TopArenaConfigRow {
  Id: number;
  parm: Value; // by row: 1, 3 asset[]; 2, 16 number; 5 number[]
}

export interface TopArenaLevelRow {
  id: number;
  /**
   * Grade 3, step 2 is stored as 32: dividing by 10 and rounding down gives the grade, the
   * remainder gives the step.
   */
  target: number; // 10 x grade + step
  score: number;
  reward: Asset[];
}

export interface TopArenaSeasonRow {
  /**
   * The length tells the forms apart. [5, 11, 0] means grade 5 from rank 11 on; handle the 0
   * before testing `rank <= last`, or the open range matches nobody.
   */
  target: number[]; // [grade] or [grade, first rank, last rank (0: open)]
  reward: Asset[];
}

export interface MergeArenaConfigRow {
  Id: number;
  parm: number;
}

export interface MergeArenaLevelRow {
  id: number;
  /**
   * Already the plain grade, unlike `topArenaLevel`: dividing by 10 here would turn 8 into 0.
   */
  target: number; // grade 1-8
  score: number;
  reward: Asset[];
}

export interface MergeArenaDailyRow {
  id: number;
  target: number;
  reward: Asset[];
}

export interface MergeArenaSeasonRow {
  target: [firstRank: number, lastRank: number];
  reward: Asset[];
}

export interface MergeArenaMapRow {
  levelID: number;
  h2: BoardMapId;
  i2: PlacedPiece[];
  ae: number[];
  r: number;
}
