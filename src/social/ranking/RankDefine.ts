import { RankTid } from '../../base/RankTid';
import type { PlayerIntro } from '../../player/ModelPlayerInfo';
import type { Rec } from '../../net/schema/fields';

/** A player with his guild. */
export type RankedIntro = PlayerIntro & { armyTag?: number; armyName?: string };

/** A league of an arena as lists show it. */
export interface GradeData {
  grade: number;
  lv: number;
  gradeUrl: string;
  /** "" without a level. */
  lvUrl: string;
  /** What a tap opens. */
  showData?: { msgId: number };
}

/** What a row of a ranking is drawn from. */
export interface RankedRow {
  RankPlayer: Rec<'RankRecord'>;
  /** Null for guilds and camps, and for players of whom nothing is known. */
  playerIntro: RankedIntro | null;
  armyIntro: Rec<'ArmyIntro'> | null;
  gradeData: GradeData | null;
}

/** A place that nobody has taken yet. */
export const emptyRow = (rank: number): RankedRow => ({
  RankPlayer: { rank, v1: 0, playerId: 0 },
  playerIntro: null,
  armyIntro: null,
  gradeData: null,
});

/** Those in which guilds stand. */
export const isOfGuilds = (rankTid: RankTid): boolean => rankTid === RankTid.R15 || rankTid === RankTid.R34;

/** Those in which two camps stand. */
export const isOfCamps = (rankTid: RankTid): boolean => rankTid === RankTid.R25 || rankTid === RankTid.R35;
