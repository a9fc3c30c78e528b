/** Helpers for writing scores bar by bar. */

/** Silence for a number of bars. */
export const rest = (bars: number): string => '.|'.repeat(bars);

/** One bar of accompaniment for each harmony, by the name of its lowest note. */
export type Chords = Record<'d' | 'e' | 'a' | 'b', string>;

/** Joins the accompaniments in the order of `way`, which has one letter for each bar. */
export const follow = (way: string, chords: Chords): string =>
  [...way.replace(/ /g, '')].map((name) => chords[name as keyof Chords]).join('');
