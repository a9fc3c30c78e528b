import { BattleResult } from '../defs/DuelEnums';
import type { DuelReport } from '../defs/DuelReport';
import { DuelStart } from '../formulas/DuelStart';
import type { DuelSummary } from '../formulas/DuelStart';
import { exchangeSides } from '../formulas/exchangeSides';

/**
 * Fights a battle without a screen. The trace has a line for every draw: its number, the rule that made it, the value.
 */
export function fight(report: DuelReport, isTurned = false): { summary: DuelSummary; trace: string[] } {
  const trace: string[] = [];
  const summary = new DuelStart().duelStart(report, (...draw) => trace.push(draw.join(' ')), isTurned);
  return { summary, trace };
}

/**
 * Fights the battle as its defender sees it, with the defender on the left. `winner` is given from the original
 * attacker's view.
 */
export function fightAsDefender(report: DuelReport): { winner: number; trace: string[] } {
  const turned = structuredClone(report);
  exchangeSides(turned, true);
  const { summary, trace } = fight(turned, true);
  return { winner: summary.winner === BattleResult.Win ? BattleResult.Lose : BattleResult.Win, trace };
}
