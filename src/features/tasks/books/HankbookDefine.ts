import { SysDefine } from '../../../base/SysDefine';
import type { Asset, HonourRow } from '../../../base/tables';
import type { Rec } from '../../../net/schema/fields';

/** Kinds of reward books: ladders of steps, each with a free reward and paid ones. */
export enum HankbookType {
  loginBook = -2,
  YearGoods = -1,
  honour = 1,
  diligent = 2,
  Xiao = 3,
  maze = 4,
}

/** The books that are always there. */
export type StandingBook =
  HankbookType.honour | HankbookType.diligent | HankbookType.Xiao | HankbookType.maze;

/** The player's state in a book, from the server. */
export type HankbookRecord = Rec<'HankbookRecord'>;

/** The standing books' systems, in the order of their tabs. */
export const BOOK_SYSTEMS = [SysDefine.S41, SysDefine.S42, SysDefine.S72, SysDefine.S92] as const;

/** State of a reward in a book. */
export enum RowState {
  ready = 0,
  /** Points are reached, but the paid rewards were not bought. */
  locked = 1,
  /** Points are not reached yet. */
  ahead = 2,
  taken = 3,
}

/** A step of a book as its screen shows it. */
export interface HankbookRow extends HonourRow {
  /** The highest steps that were taken, free and paid. */
  idx: number;
  idxs: number;
  /** States of the free reward and of the paid ones. */
  idxIndex: RowState;
  idxsIndex: RowState;
  isEnableHight: boolean;
  typeId: HankbookType;
  /** Id of the activity, for a book of an activity. */
  aid?: number;
}

/** The first row of the list, which shows only headings. */
export const headerRow = (typeId: HankbookType, aid: number, state: RowState): HankbookRow => ({
  aid,
  typeId,
  id: 0,
  roleLevel: 0,
  idx: 0,
  idxs: 0,
  reward: [] as unknown as Asset,
  moreReward: [],
  idxIndex: state,
  idxsIndex: state,
  isEnableHight: false,
});
