import { BattleResult } from '../defs/DuelEnums';
import type { DuelReport } from '../defs/DuelReport';
import { DuelStart } from '../formulas/DuelStart';
import type { DuelSummary } from '../formulas/DuelStart';
import { exchangeSides } from '../formulas/exchangeSides';

/** A headless battle with a line for every draw: its number, the rule that drew, the value. */
export function fight(report: DuelReport, isTurned = false): { summary: DuelSummary; trace: string[] } {
  const trace: string[] = [];
  const summary = new DuelStart().duelStart(report, (...draw) => trace.push(draw.join(' ')), isTurned);
  return { summary, trace };
}

/** The same battle as its defender sees it: he stands on the left. The winner is told as in the report. */
export function fightAsDefender(report: DuelReport): { winner: number; trace: string[] } {
  const turned = structuredClone(report);
  exchangeSides(turned, true);
  const { summary, trace } = fight(turned, true);
  return { winner: summary.winner === BattleResult.Win ? BattleResult.Lose : BattleResult.Win, trace };
}
