import type { Asset } from '../../../base/tables';
import type { PlayerIntro } from '../../player/ModelPlayerInfo';

/** `None` is nobody's: whoever has no points stands in the first one. */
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

/** A chest of the day. */
export enum ChestState {
  taken = 0,
  ready = 1,
  early = 2,
}

/** The reward of a grade. */
export enum GradeRewardState {
  early = 0,
  ready = 1,
  taken = 2,
}

export interface MergeChest {
  state: ChestState;
  /** How many matches open it. */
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
  /** How far it is, as a text. */
  bar: string;
}

export interface SeasonReward {
  grade: number;
  dec: string;
  /** Its place in the table, from 1. */
  rank: number;
  reward: readonly Asset[];
  gradeUrl: string;
  /** The places that it is for. */
  rankDec: string;
}

/** How the player stands in the season. */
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

/** Without a player nobody holds the place. */
export interface TopPlace {
  rank: number;
  player?: PlayerIntro;
  score: number;
}
