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

/** Whether a cause last happened while the clock stood far ahead. */
export const isLost = (whose: Player | World, cause: string): boolean =>
  isOver(whose.view.once[cause] ?? -Infinity, -Infinity);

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
