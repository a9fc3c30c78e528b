import type { DuelReport } from '../defs/DuelReport';
import { DuelStart } from '../formulas/DuelStart';
import type { DuelSummary } from '../formulas/DuelStart';

/** A headless battle with a line for every draw: its number, the rule that drew, the value. */
export function fight(report: DuelReport): { summary: DuelSummary; trace: string[] } {
  const trace: string[] = [];
  const summary = new DuelStart().duelStart(report, (...draw) => trace.push(draw.join(' ')));
  return { summary, trace };
}
