import type { Point } from '../battle/engine/defs/rows';
import type { DuelHeroRecord, MoveRecord } from './board/XDefine';

/** What the board screen tells the battle screen that hosts it. */
export enum MsgXMainToDuel {
  /** Asks where a unit will stand; the answer is a place in the world. */
  duelHeroPos = 0,
  /** All moves are made. */
  startDuel = 1,
  /** A unit has landed on the field. */
  addDuelHero = 2,
  /** The player leaves the board. */
  exitXiaoXiao = 3,
  selectGridId = 4,
  loadComplete = 5,
  /** The player starts the board anew. */
  reset = 6,
  /** Merged arena: the round's result is there. */
  nextXiaoDuel = 7,
}

export type XMainToDuel =
  | [MsgXMainToDuel.duelHeroPos | MsgXMainToDuel.addDuelHero, DuelHeroRecord]
  | [MsgXMainToDuel.startDuel, [process: MoveRecord[], addedSteps: number]]
  | [MsgXMainToDuel.selectGridId, number]
  | [MsgXMainToDuel.exitXiaoXiao | MsgXMainToDuel.loadComplete | MsgXMainToDuel.reset, null?]
  | [MsgXMainToDuel.nextXiaoDuel, [goesOn: boolean, round: number]];

/** The host's ear; only `duelHeroPos` is answered. */
export type DuelHostHandler = (message: XMainToDuel) => Point | undefined;
