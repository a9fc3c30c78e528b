import { RankTid } from '../../../base/RankTid';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import type { PlayerIntro } from '../../player/ModelPlayerInfo';
import type { Rec } from '../../../net/schema/fields';

/** A player with the name and flag of his guild. */
export type RankedIntro = PlayerIntro & { armyTag?: number; armyName?: string };

/** A grade of an arena, as lists show it. */
export interface GradeData {
  grade: number;
  lv: number;
  gradeUrl: string;
  /** The picture of the step; "" if the grade has none. */
  lvUrl: string;
  /** The screen that a tap opens. */
  showData?: { msgId: number };
}

/** The data of a row in a ranking. */
export interface RankedRow {
  RankPlayer: Rec<'RankRecord'>;
  /** Null for guilds and camps, and for players whose data could not be loaded. */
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

/** Adds rows for free places until there are at least `least`. `above` is the number of places skipped at the top. */
export const withFreePlaces = (rows: readonly RankedRow[], least: number, above = 0): RankedRow[] => {
  const last = above + rows.length;
  return [...rows, ...Array.from({ length: Math.max(0, least - last) }, (_, i) => emptyRow(last + i + 1))];
};

/** Whether a ranking lists guilds instead of players. */
export const isOfGuilds = (rankTid: RankTid): boolean => rankTid === RankTid.R15 || rankTid === RankTid.R34;

/** Whether a ranking lists two camps instead of players. */
export const isOfCamps = (rankTid: RankTid): boolean => rankTid === RankTid.R25 || rankTid === RankTid.R35;

// ---------------------------------------------------------------- pages

export enum RankTabPageType {
  /** The rewards of the ranking's milestones. */
  RankReward = 0,
  /** The ranked players. */
  Rank = 1,
}

/** One of several related rankings, each with a button. */
export interface RankSubTab {
  id: RankTid;
  btnText: string;
  /** Whether to show the player's own row; true if left out. */
  showMy?: boolean;
  args?: number;
}

/** A page of a screen with rankings. */
export interface RankPageItem {
  pageType: RankTabPageType;
  id: RankTid;
  /** The text of the page's button. */
  btnText: string;
  /** Whether players come from several servers, so that rows show the server's name. */
  iscross: boolean;
  /** A season or an activity. */
  args?: number;
  rankTab?: readonly RankSubTab[];
  /** A line of text that the screen shows below the page. */
  botText?: string;
}

/** The parameter of a screen with two pages. */
export interface RankTabParams {
  item: readonly [RankPageItem, RankPageItem];
  /** Index of the page to show first. */
  index: number;
}

/** The rewards and the list of one ranking; the list is shown first. */
export function getRankTabParams(id: RankTid): RankTabParams {
  const iscross = id === RankTid.R33 || id === RankTid.R34;
  const page = (pageType: RankTabPageType, text: number): RankPageItem => ({
    pageType,
    id,
    iscross,
    btnText: TextLanguage.getText(text),
  });
  return {
    item: [page(RankTabPageType.RankReward, Strings.s70009), page(RankTabPageType.Rank, Strings.s3020025)],
    index: 1,
  };
}
