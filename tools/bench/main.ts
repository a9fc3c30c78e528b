import { battles } from './battles';
import type { BenchRow } from './BenchRow';
import { boards } from './boards';
import { cascade } from './cascade';
import { dialog } from './dialog';
import { fight } from './fight';
import { frames } from './frames';
import { midnight } from './midnight';
import { phone } from './phone';
import { samples } from './samples';
import { screens } from './screens';
import { server } from './server';
import { start } from './start';
import { town } from './town';

const benchmarks: Record<string, () => BenchRow[] | Promise<BenchRow[]>> = {
  boards,
  battles,
  frames,
  fight,
  cascade,
  screens,
  samples,
  start,
  town,
  dialog,
  phone,
  server,
  midnight,
};

const wanted = process.argv.slice(2);
const unknown = wanted.filter((name) => !(name in benchmarks));
if (unknown.length > 0) {
  console.error(
    `There is no benchmark "${unknown.join('", "')}". Choose from: ${Object.keys(benchmarks).join(', ')}`,
  );
  process.exit(1);
}

/** For values per second more is better, for all others less. */
function reaches({ value, unit, goal }: BenchRow): boolean {
  return goal === undefined || (unit === '/s' ? value >= goal : value <= goal);
}

const show = (value: number) =>
  value >= 100 ? Math.round(value).toLocaleString('en') : String(Number(value.toPrecision(3)));

for (const [name, measure] of Object.entries(benchmarks)) {
  if (wanted.length > 0 && !wanted.includes(name)) continue;
  console.log(`\n${name}`);
  for (const row of await measure()) {
    const goal =
      row.goal === undefined
        ? ''
        : `goal ${show(row.goal)}${row.unit} ${reaches(row) ? 'reached' : 'MISSED'}`;
    console.log(`  ${row.name.padEnd(52)}${`${show(row.value)}${row.unit}`.padStart(12)}  ${goal}`);
    if (row.note) console.log(`    ${row.note}`);
  }
}
