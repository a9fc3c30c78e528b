import type { Asset } from '../../../base/tables';
import type { Rec } from '../../../net/schema/fields';
import type { PlayerIntro } from '../../player/ModelPlayerInfo';
import type { ST } from '../../tasks/TaskDefine';
import type { GradeBadgeData } from './UIArenaPeakGradeNo';

export enum ArenaPeakGrade {
  None = 0,
  Bronze = 1,
  Silver = 2,
  Gold = 3,
  Pt = 4,
  Diamond = 5,
  FlareStar = 6,
  King = 7,
}

/** A grade and its step: 1 or 2, but always 1 for the king. */
export interface GradeStep {
  grade: ArenaPeakGrade;
  lv: number;
}

/** The number of a step among those of all grades: 11, 12, 21 and so on. */
export const levelOf = ({ grade, lv }: GradeStep): number => 10 * grade + lv;
export const stepOf = (level: number): GradeStep => ({ grade: Math.floor(level / 10), lv: level % 10 });

export type GradeBadge = GradeBadgeData & GradeStep;

/** A place that each of the player's teams has. */
export interface PlaceState {
  /** Counted from 1. */
  pos: number;
  /** Whether the place is open. */
  show: boolean;
  /** The score that opens the place; undefined when none does. */
  score: number | undefined;
}

/** The result of a challenge. */
export interface PeakResult extends GradeStep {
  score: number;
  preScore: number;
  results: [won: number, lost: number];
  chanelScore: number;
  /** The steps before and after the challenge if the player has risen, otherwise empty. */
  showAnim: [] | [before: GradeStep, after: GradeStep];
}

/** A notice about a change of the player's score. */
export interface ScoreNotice {
  score: number;
  /** The change; for a new season, the score of the last one. */
  chanelScore: number;
  isNewSeason: boolean;
}

/** The player's results in a season; `rankName` is only set in the merged arena. */
export interface OwnStanding extends GradeStep {
  rankName?: string;
  gradeName: string;
  score: number;
  /** Never a state in which a reward can be taken: season rewards are sent by mail. */
  state: number;
  time: string;
  sysId: number;
}

// ---------------------------------------------------------------- records

/** One of the player's fights in the peak arena or the merged arena. */
export interface OwnRecord {
  resoult: string;
  isWin: boolean;
  score: string;
  playerIntro: PlayerIntro | null | undefined;
  time: number;
  showTime: string;
  battleUrl: string[];
  /** Passed to the result screen after a replay. */
  customData?: unknown;
}

export interface KingSide extends GradeStep {
  isWin: boolean;
  playerIntro: PlayerIntro | null | undefined;
  score: number;
  power: number;
  /** Families by place, 0 for an empty one. */
  embattle: number[];
}

/** A fight that is announced to all players of the arena. */
export interface KingRecord {
  winPlayer: KingSide;
  losePlayer: KingSide;
  /** Number of battles that the attacker has won and lost. */
  resoult: [won: number, lost: number];
  battleUrl: string[];
  time: number;
  showTime: string;
}

export type PeakRecord = Rec<'TopArenaRecord'>;

// ---------------------------------------------------------------- former champions

export interface Champion extends GradeStep {
  name: string;
  sn: string;
  pid: number;
  sid: number;
  power: number;
  rank: number;
  /** 0 when there is none. */
  heroId: number;
}

/** The champions of one season. */
export interface Champions {
  /** The name of the season. */
  id: string;
  item: Champion[];
}

// ---------------------------------------------------------------- tasks and rewards, of either arena

export interface GradeTask {
  id: number;
  /** Where grades have no steps, `lv` is -1. */
  gradeData: GradeBadge;
  dec: string;
  reward: readonly Asset[];
  /** A value of `ST`. */
  state: number;
  bar: string;
}

export interface DailyTask {
  id: number;
  target: readonly number[];
  dec: string;
  reward: readonly Asset[];
  state: ST;
  current: number;
  bar: string;
}

export interface SeasonReward {
  grade?: number;
  dec: string;
  /** The number of its row in the table, from 1. */
  rank: number;
  reward: readonly Asset[];
  gradeUrl: string;
  rankDec: string;
}

/** The explanation of a grade in the list of all grades. */
export interface GradeInfo {
  grade: ArenaPeakGrade;
  info1: string;
  info2: string;
}
