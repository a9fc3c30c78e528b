/*
 * Plays random battles: `npx tsx tools/fuzz/battles.ts --seed 1 --count 10000`. Each is made from its seed alone
 * and fought twice, headless and on a screen that answers late. A crash, a hang, a number that is none or a
 * difference between the two ends the run with the command that repeats it.
 */
import { parseArgs } from 'node:util';
import type { DuelReport } from '../../src/battle/engine/defs/DuelReport';
import { playLate } from '../../src/battle/engine/testing/LateView';
import { randomBattle } from '../../src/battle/engine/testing/randomBattle';
import { loadContent } from '../../src/battle/engine/testing/tables';
import { fight } from '../../src/battle/engine/testing/trace';

const { values } = parseArgs({
  options: { seed: { type: 'string', default: '1' }, count: { type: 'string', default: '10000' } },
});
const first = Number(values.seed);
const count = Number(values.count);

function check(seed: number): string | null {
  // Every other battle is PvP.
  const { content, report } = randomBattle(seed, seed % 2 === 0);
  loadContent(content);
  const headless = fight(report);
  const fault = findBadNumber(headless.summary);
  if (fault) return fault;
  if (headless.summary.winner === 0) return 'no winner';
  return compareShown(report, seed, headless.trace, headless.summary.winner);
}

function findBadNumber(record: object, path = ''): string | null {
  for (const [name, value] of Object.entries(record)) {
    const place = `${path}${name}`;
    if (typeof value === 'number' && !Number.isFinite(value)) return `${place} is ${value}`;
    const inner = typeof value === 'object' && value !== null ? findBadNumber(value, `${place}.`) : null;
    if (inner) return inner;
  }
  return null;
}

function compareShown(report: DuelReport, seed: number, trace: string[], winner: number): string | null {
  let draw = 0;
  let difference: string | null = null;
  const result = playLate(report, seed, (...shown) => {
    const line = shown.join(' ');
    if (difference === null && line !== trace[draw])
      difference = `headless "${trace[draw]}", shown "${line}"`;
    draw++;
  });
  if (difference) return difference;
  if (result !== winner) return `headless ${winner}, shown ${result}, after ${draw} of ${trace.length} draws`;
  return null;
}

function attempt(seed: number): string | null {
  try {
    return check(seed);
  } catch (error) {
    return error instanceof Error ? (error.stack ?? error.message) : String(error);
  }
}

console.log(`battles ${first} to ${first + count - 1}`);
for (let seed = first; seed < first + count; seed++) {
  const fault = attempt(seed);
  if (fault === null) continue;
  console.error(`battle ${seed}: ${fault}\nnpx tsx tools/fuzz/battles.ts --seed ${seed} --count 1`);
  process.exit(1);
}
console.log(`${count} battles passed`);
