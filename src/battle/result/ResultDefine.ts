import type { BattleDocument } from '../BattleDocument';
import type { StoredItem } from '../../items/BagHelper';

/** How the player leaves a result. */
export enum BattleDefaultOpt {
  non = 0,
  /** On to the next battle. */
  next = 1,
  /** The same battle again. */
  restart = 2,
}

/** A report with what the server's reply to the battle's end has added. */
export type EndedBattle = BattleDocument & {
  rewards?: readonly StoredItem[];
  /** Of a battle of several rounds: `BattleResult` by round. */
  resultRec?: number[];
};

/** What a result is shown from. */
export interface ResultRecord {
  isReplay: boolean;
  /** `BattleStyle` */
  type: number;
  param: EndedBattle;
  customData?: any;
  /** Shown without the fight. */
  skip?: boolean;
  /** `BattleResult`; nothing when no result was shown. */
  isWin?: number;
  /** Stands in for rewards that there are none of. */
  tip?: string;
}

/** What `DuelResultOver` tells of a result that was closed. */
export interface ClosedResult {
  battleType: number;
  /** `BattleResult` */
  isWin?: number;
  isReplay: boolean;
  skip?: boolean;
  opt: BattleDefaultOpt;
  customData?: any;
}
