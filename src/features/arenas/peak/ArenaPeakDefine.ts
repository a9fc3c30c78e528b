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

/** A grade with its step: 1 or 2, and the king's only one. */
export interface GradeStep {
  grade: ArenaPeakGrade;
  lv: number;
}

/** Levels count on over all steps of all grades: 11, 12, 21 and so on. */
export const levelOf = ({ grade, lv }: GradeStep): number => 10 * grade + lv;
export const stepOf = (level: number): GradeStep => ({ grade: Math.floor(level / 10), lv: level % 10 });

export type GradeBadge = GradeBadgeData & GradeStep;

/** A place of all the player's teams. */
export interface PlaceState {
  /** From 1. */
  pos: number;
  /** It is open. */
  show: boolean;
  /** What opens it; nothing when nothing does. */
  score: number | undefined;
}

/** How a challenge has ended. */
export interface PeakResult extends GradeStep {
  score: number;
  preScore: number;
  results: [won: number, lost: number];
  chanelScore: number;
  /** The old and the new grade when the player has risen, else nothing. */
  showAnim: [] | [before: GradeStep, after: GradeStep];
}

/** What the player is told of his score. */
export interface ScoreNotice {
  score: number;
  /** The change, or the score of the last season. */
  chanelScore: number;
  isNewSeason: boolean;
}

/** How the player stands in a season; one arena counts places, too. */
export interface OwnStanding extends GradeStep {
  rankName?: string;
  gradeName: string;
  score: number;
  /** Nothing waits to be taken: seasons are paid by mail. */
  state: number;
  time: string;
  sysId: number;
}

// ---------------------------------------------------------------- records

/** A fight of the player, in either arena. */
export interface OwnRecord {
  resoult: string;
  isWin: boolean;
  score: string;
  playerIntro: PlayerIntro | null | undefined;
  time: number;
  showTime: string;
  battleUrl: string[];
  /** For the end of a replay. */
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

/** A fight that the whole arena hears of. */
export interface KingRecord {
  winPlayer: KingSide;
  losePlayer: KingSide;
  /** The attacker's battles. */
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
  /** 0 for none. */
  heroId: number;
}

/** Those of one season. */
export interface Champions {
  /** What the season is called. */
  id: string;
  item: Champion[];
}

// ---------------------------------------------------------------- tasks and rewards, of either arena

export interface GradeTask {
  id: number;
  /** Without steps its `lv` is -1. */
  gradeData: GradeBadge;
  dec: string;
  reward: readonly Asset[];
  /** As in `ST`. */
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
  /** The place of the row, from 1. */
  rank: number;
  reward: readonly Asset[];
  gradeUrl: string;
  rankDec: string;
}

/** How a grade is explained among all of them. */
export interface GradeInfo {
  grade: ArenaPeakGrade;
  info1: string;
  info2: string;
}
