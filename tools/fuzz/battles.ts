/*
 * Plays random battles: `npx tsx tools/fuzz/battles.ts --seed 1 --count 10000`. Each battle depends only on its seed
 * and is fought three times: without a screen, again as the defender sees it, and with a screen that responds late. A
 * crash, an endless battle, an invalid number or a difference between the three ends the run and prints the command
 * that repeats the battle.
 */
import type { DuelReport } from '../../src/battle/engine/defs/DuelReport';
import { playLate } from '../../src/battle/engine/testing/LateView';
import { randomBattle } from '../../src/battle/engine/testing/randomBattle';
import { loadContent } from '../../src/battle/engine/testing/tables';
import { fight, fightAsDefender } from '../../src/battle/engine/testing/trace';
import { playSeeds } from './playSeeds';

function check(seed: number): string | null {
  // Every other battle is PvP.
  const { content, report } = randomBattle(seed, seed % 2 === 0);
  loadContent(content);
  const { summary, trace } = fight(report);
  if (summary.winner === 0) return 'nobody wins';
  return (
    findBadNumber(summary) ??
    compareTurned(report, trace, summary.winner) ??
    compareShown(report, seed, trace, summary.winner)
  );
}

function findBadNumber(record: object): string | null {
  for (const [name, value] of Object.entries(record)) {
    if (typeof value === 'number' && !Number.isFinite(value)) return `${name} is ${value}`;
    const inner = typeof value === 'object' && value !== null ? findBadNumber(value) : null;
    if (inner) return inner;
  }
  return null;
}

/**
 * Returns the first random number that differs for the defender, or a different result; null if there is no difference.
 */
function compareTurned(report: DuelReport, trace: string[], winner: number): string | null {
  if (report.atkData.assistInfomation?.length) return null; // assist heroes only help a player who attacks
  const turned = fightAsDefender(report);
  const at = trace.findIndex((draw, i) => draw !== turned.trace[i]);
  if (at >= 0) return `attacker "${trace[at]}", defender "${turned.trace[at]}"`;
  if (turned.winner === winner && turned.trace.length === trace.length) return null;
  return `attacker ${winner} after ${trace.length} draws, defender ${turned.winner} after ${turned.trace.length}`;
}

/**
 * Returns the first random number that differs with a screen, or a different result; null if there is no difference.
 */
function compareShown(report: DuelReport, seed: number, trace: string[], winner: number): string | null {
  let draws = 0;
  let difference: string | null = null;
  const result = playLate(report, seed, (...draw) => {
    const shown = draw.join(' ');
    const headless = trace[draws++];
    if (shown !== headless) difference ??= `headless "${headless}", shown "${shown}"`;
  });
  if (difference) return difference;
  if (result === winner && draws === trace.length) return null;
  return `headless ${winner} after ${trace.length} draws, shown ${result} after ${draws}`;
}

// The longest random battles take a few seconds.
playSeeds({ name: 'battle', tool: import.meta.url, hangMs: 60_000, check });
