import { onTime } from './appointments';
import { clockSetbacks, dayStart, isAhead, secondsNow, today } from './gameDay';
import type { Player, PlayerData } from './Player';

type Moments<T> = { [K in keyof T]-?: T[K] extends number ? K : never }[keyof T];

const kept: ((data: Readonly<PlayerData>, see: (one: object, field: string) => void) => void)[] = [];

/**
 * Names moments from which or until which a player waits, for less than a day: `neverAhead(({ pagoda }) => [pagoda],
 * 'failCdTime')`. One that was kept while the clock stood far ahead becomes now, so that nobody waits longer than usual.
 */
export function neverAhead<T extends object>(
  find: (data: Readonly<PlayerData>) => readonly T[],
  ...fields: readonly (Moments<T> & string)[]
): void {
  kept.push((data, see) => {
    for (const one of find(data))
      for (const field of fields) if (isAhead(one[field] as number)) see(one, field);
  });
}

/** What began with a day begins with this one. */
const nowFor = (moment: number): number => (dayStart(moment * 1000) === moment ? today() : secondsNow());

/** By player, how often the clock had been put back when nothing of him lay ahead: until it is again, nothing does. */
const looked = new WeakMap<Player, number>();

onTime({
  isDue(player) {
    const setbacks = clockSetbacks();
    if (looked.get(player) === setbacks) return false;
    let isAnyAhead = false;
    for (const look of kept) look(player.view, () => (isAnyAhead = true));
    if (!isAnyAhead) looked.set(player, setbacks);
    return isAnyAhead;
  },
  keep({ data }) {
    for (const look of kept)
      look(data, (one, field) =>
        Object.assign(one, { [field]: nowFor((one as Record<string, number>)[field]!) }),
      );
  },
});

/**
 * Whoever came then has come now: else the server has no days, and no events, until that date. But only once somebody plays:
 * a machine that has just started may not know the time yet, and would make everybody years old.
 */
onTime({
  isDue: ({ createdAt }, { players }) => isAhead(createdAt) || isAhead(players.opening ?? 0),
  keep(_, { players }) {
    for (const player of players.all()) if (isAhead(player.createdAt)) players.beginNow(player, secondsNow());
  },
});
