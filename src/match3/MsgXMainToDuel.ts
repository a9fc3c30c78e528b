import type { Point } from '../battle/engine/defs/rows';
import type { DuelHeroRecord, MoveRecord } from './board/XDefine';

/** What the board screen reports to the battle screen that hosts it. */
export enum MsgXMainToDuel {
  /** Asks where a unit will stand; the answer is a position in world coordinates. */
  duelHeroPos = 0,
  /** The player has made all moves. */
  startDuel = 1,
  /** A unit has landed on the field. */
  addDuelHero = 2,
  /** The player leaves the board. */
  exitXiaoXiao = 3,
  selectGridId = 4,
  loadComplete = 5,
  /** The player restarts the board. */
  reset = 6,
  /** Merged arena: the result of the round has arrived. */
  nextXiaoDuel = 7,
}

export type XMainToDuel =
  | [MsgXMainToDuel.duelHeroPos | MsgXMainToDuel.addDuelHero, DuelHeroRecord]
  | [MsgXMainToDuel.startDuel, [process: MoveRecord[], addedSteps: number]]
  | [MsgXMainToDuel.selectGridId, number]
  | [MsgXMainToDuel.exitXiaoXiao | MsgXMainToDuel.loadComplete | MsgXMainToDuel.reset, null?]
  | [MsgXMainToDuel.nextXiaoDuel, [goesOn: boolean, round: number]];

/** Receives the board's messages in the host. Only `duelHeroPos` returns something. */
export type DuelHostHandler = (message: XMainToDuel) => Point | undefined;
