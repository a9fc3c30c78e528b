import type { BattleDocument } from '../BattleDocument';
import type { BattleResult, BattleStyle } from '../engine/defs/DuelEnums';
import type { StoredItem } from '../../items/BagHelper';

/** How the player leaves a result. */
export enum BattleDefaultOpt {
  non = 0,
  /** On to the next battle. */
  next = 1,
  /** The same battle again. */
  restart = 2,
}

/** A report, plus what the server's reply to the end of the battle has added */
export type EndedBattle = BattleDocument & {
  rewards?: readonly StoredItem[];
  /** The outcome of each round, in battles of several */
  resultRec?: BattleResult[];
};

/** The data that a result shows */
export interface ResultRecord {
  isReplay: boolean;
  type: BattleStyle;
  param: EndedBattle;
  customData?: unknown;
  /** The fight itself was not shown. */
  skip?: boolean;
  /** Nothing when no result was shown. */
  isWin?: BattleResult;
  /** Text to show if there are no rewards */
  tip?: string;
}

/** Sent with `DuelResultOver` when a result has been closed */
export interface ClosedResult {
  battleType: BattleStyle;
  isWin?: BattleResult;
  isReplay: boolean;
  skip?: boolean;
  opt: BattleDefaultOpt;
  customData?: unknown;
}
