import { RankTid } from '../../../base/RankTid';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import type { PlayerIntro } from '../../player/ModelPlayerInfo';
import type { Rec } from '../../../net/schema/fields';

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

/** At least so many: those behind the last one who is there are free. `above` are left out at the top. */
export const withFreePlaces = (rows: readonly RankedRow[], least: number, above = 0): RankedRow[] => {
  const last = above + rows.length;
  return [...rows, ...Array.from({ length: Math.max(0, least - last) }, (_, i) => emptyRow(last + i + 1))];
};

/** Those in which guilds stand. */
export const isOfGuilds = (rankTid: RankTid): boolean => rankTid === RankTid.R15 || rankTid === RankTid.R34;

/** Those in which two camps stand. */
export const isOfCamps = (rankTid: RankTid): boolean => rankTid === RankTid.R25 || rankTid === RankTid.R35;

// ---------------------------------------------------------------- pages

export enum RankTabPageType {
  /** The rewards of its milestones. */
  RankReward = 0,
  /** Who stands in it. */
  Rank = 1,
}

/** A ranking among related ones, behind a button of its own. */
export interface RankSubTab {
  id: RankTid;
  btnText: string;
  /** Whether the player's own row is shown; it is unless this says no. */
  showMy?: boolean;
  args?: number;
}

/** A page of a screen with rankings. */
export interface RankPageItem {
  pageType: RankTabPageType;
  id: RankTid;
  /** On the button that leads to it. */
  btnText: string;
  /** Players of several servers: rows name theirs. */
  iscross: boolean;
  /** A season or an activity. */
  args?: number;
  rankTab?: readonly RankSubTab[];
  /** A line that the screen shows with the page. */
  botText?: string;
}

/** What a screen with two pages opens with. */
export interface RankTabParams {
  item: readonly [RankPageItem, RankPageItem];
  /** The page that is shown first. */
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
