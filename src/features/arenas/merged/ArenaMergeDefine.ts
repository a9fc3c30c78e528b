import type { Asset } from '../../../base/tables';
import type { PlayerIntro } from '../../player/ModelPlayerInfo';

/** No player has `None`: players without points are in the first grade. */
export enum ArenaMergeGrade {
  None = 0,
  Kurogane = 1,
  Bronze = 2,
  Silver = 3,
  Gold = 4,
  Pt = 5,
  Diamond = 6,
  FlareStar = 7,
  King = 8,
}

/** States of a daily chest. */
export enum ChestState {
  taken = 0,
  ready = 1,
  early = 2,
}

/** States of the reward for a grade. */
export enum GradeRewardState {
  early = 0,
  ready = 1,
  taken = 2,
}

export interface MergeChest {
  state: ChestState;
  /** Number of matches that open the chest. */
  num: number;
  reward: readonly Asset[];
  id: number;
}

/** A grade as both arenas show it; without steps `lv` is -1. */
export interface GradeBadge {
  grade: number;
  lv: number;
  gradeUrl: string;
  lvUrl: string;
}

export interface GradeReward {
  id: number;
  gradeData: GradeBadge;
  dec: string;
  reward: readonly Asset[];
  state: GradeRewardState;
  /** The progress, as a text. */
  bar: string;
}

export interface SeasonReward {
  grade: number;
  dec: string;
  /** The number of its row in the table, from 1. */
  rank: number;
  reward: readonly Asset[];
  gradeUrl: string;
  /** The range of places that get the reward. */
  rankDec: string;
}

/** The player's results in the season. */
export interface OwnSeason {
  rank: number;
  rankName: string;
  grade: number;
  lv: number;
  gradeName: string;
  score: number;
  state: number;
  time: string;
  sysId: number;
}

/** A place at the top of the ranking; `player` is missing while nobody holds it. */
export interface TopPlace {
  rank: number;
  player?: PlayerIntro;
  score: number;
}
