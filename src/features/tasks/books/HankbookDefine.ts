import { SysDefine } from '../../../base/SysDefine';
import type { Asset, HonourRow } from '../../../base/tables';
import type { Rec } from '../../../net/schema/fields';

/** The kinds of books of rewards. */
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

/** How far the player is with a book, as the server tells. */
export type HankbookRecord = Rec<'HankbookRecord'>;

/** In the order of their tabs. */
export const BOOK_SYSTEMS = [SysDefine.S41, SysDefine.S42, SysDefine.S72, SysDefine.S92] as const;

/** How near a reward is. */
export enum RowState {
  ready = 0,
  /** Of paid rewards only. */
  locked = 1,
  /** Of free rewards only. */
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
  /** Of an activity's book. */
  aid?: number;
}

/** The first row of a list, which only heads it. */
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
