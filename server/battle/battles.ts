import { DuelSetRef } from '../../src/battle/engine/defs/DuelSetRef';
import type { DuelReport } from '../../src/battle/engine/defs/DuelReport';
import { DuelStart, type DuelSummary } from '../../src/battle/engine/formulas/DuelStart';
import { RefData, type RefStore } from '../../src/base/RefData';

/** A battle that has been decided: the client fights it again from the same fields and shows this result. */
export interface DecidedBattle extends DuelReport {
  result: DuelSummary;
}

/** Gives the rules of board and battle their tables. */
export function useTables(content: RefStore): void {
  RefData.refDataMgr = content;
  DuelSetRef.initDuelRef((table, key) => content.getRefDic(table, key ?? undefined));
}

/** Fights a battle to its end with the engine that the client replays it with. */
export function decideBattle(report: DuelReport): DecidedBattle {
  return { ...report, result: new DuelStart().duelStart(report) };
}
