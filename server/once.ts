import { isOver } from './gameDay';
import { type Player, playerPart } from './Player';
import { type World, worldPart } from './World';

/** For each cause, the latest time for which it has happened. */
type Times = Record<string, number>;

declare module './Player' {
  interface PlayerData {
    once: Times;
  }
}
declare module './World' {
  interface WorldData {
    once: Times;
  }
}

playerPart('once', () => ({}));
worldPart('once', () => ({}));

/** Whether a cause has not happened for this time yet. */
export const isNew = (whose: Player | World, cause: string, time: number): boolean =>
  isOver(whose.view.once[cause] ?? -Infinity, time);

/**
 * Corrects the mark of a cause after the clock was far off; `last` is the latest time that is over now, and times follow
 * each other by `step`. Returns undefined if the mark is right.
 */
export function correction(
  world: World,
  cause: string,
  last: number,
  step: number,
): (() => void) | undefined {
  const before = `${cause} before`;
  const { [cause]: latest = -Infinity, [before]: former = -Infinity } = world.view.once;
  // If the clock stood far ahead, all that is over now has happened already.
  const isAhead = isOver(latest, -Infinity);
  // If it only stood far behind for a while, the former mark holds again.
  const isBack = world.view.leftDay > 0 && last >= former && former - latest > step;
  if (!isAhead && !isBack) return undefined;
  return () => void Object.assign(world.data.once, { [cause]: isAhead ? last : former, [before]: latest });
}

/**
 * Calls `happen` once for each time of a cause, even if the server is killed in between: `once(player, 'arena season',
 * season, () => gain(player, prizes))`. Times rise: a day, the start of a season or an event. The mark is saved together
 * with all that `happen` changes, in the world and in any player.
 */
export function once(whose: Player | World, cause: string, time: number, happen: () => void): void {
  if (!isNew(whose, cause, time)) return;
  whose.data.once[cause] = time;
  happen();
}
