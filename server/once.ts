import { isOver } from './gameDay';
import { type Player, playerPart } from './Player';
import { type World, worldPart } from './World';

/** By cause, the last time for which something has happened. */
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

/** Whether something has not happened for this time of its cause yet. */
export const isNew = (whose: Player | World, cause: string, time: number): boolean =>
  isOver(whose.view.once[cause] ?? -Infinity, time);

/** Whether the clock stood far ahead when something has happened last. */
export const isLost = (whose: Player | World, cause: string): boolean =>
  isOver(whose.view.once[cause] ?? -Infinity, -Infinity);

/**
 * Lets something happen once for each time of a cause, wherever the server ends in between:
 * `once(player, 'arena season', season, () => gain(player, prizes))`. Times rise: a day, the start of a season or an event.
 * The mark is saved with all that happens: of the world, of this player and of others, as with `sendMail`.
 */
export function once(whose: Player | World, cause: string, time: number, happen: () => void): void {
  if (!isNew(whose, cause, time)) return;
  whose.data.once[cause] = time;
  happen();
}
