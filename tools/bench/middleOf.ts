import type { BenchRow } from './BenchRow';

/** What is in the middle of several visits, in milliseconds: other work of the browser falls into some. */
export function middleOf(waits: readonly number[]): Pick<BenchRow, 'value' | 'unit' | 'note'> {
  const sorted = waits.toSorted((a, b) => a - b);
  const all = sorted.map(Math.round).join(', ');
  return {
    value: sorted[Math.floor(sorted.length / 2)]!,
    unit: 'ms',
    note: `in the middle of ${sorted.length} visits: ${all}`,
  };
}
