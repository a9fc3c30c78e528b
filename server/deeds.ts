import { Deed } from '../src/base/Deed';
import { type Player, playerPart } from './Player';

declare module './Player' {
  interface PlayerData {
    /** How often a player has ever done what tasks ask for. */
    deeds: Partial<Record<Deed, number>>;
  }
}

playerPart('deeds', () => ({}));

type Listener = (player: Player, deed: Deed, times: number) => void;
const listeners: Listener[] = [];

/** Returns how far a player has come; `by` is the number between the deed and the goal in a task's target. */
type Measure = (player: Player, by: number) => number;
const measures = new Map<number, Measure>();

/**
 * Counts what players do, for all features with tasks. A handler calls it after all its checks: `advance(player,
 * Deed.recruit, 10)`. For deeds that are measured, such as `Deed.stars`, the call only makes tasks measure again.
 */
export function advance(player: Player, deed: Deed, times = 1): void {
  if (!measures.has(deed)) {
    const { deeds } = player.data;
    deeds[deed] = (deeds[deed] ?? 0) + times;
  }
  for (const listen of listeners) listen(player, deed, times);
}

/** For features that have tasks. */
export const onDeed = (listener: Listener): void => void listeners.push(listener);

const undoers: Listener[] = [];

/** Tells that deeds were undone and paid back. Tasks still count them; contests don't. */
export function undo(player: Player, deed: Deed, times: number): void {
  for (const listen of undoers) listen(player, deed, times);
}

export const onUndone = (listener: Listener): void => void undoers.push(listener);

export function measure(deed: Deed, by: Measure): void {
  measures.set(deed, by);
}

export const isMeasured = (deed: number): boolean => measures.has(deed);

/** How far a player has ever come towards a target. */
export function progressOf(player: Player, target: readonly number[]): number {
  const [deed = 0, by = 0] = target;
  return measures.get(deed)?.(player, by) ?? player.view.deeds[deed as Deed] ?? 0;
}

/** The number that a target asks for; for passes, the pass's id. */
export const goalOf = (target: readonly number[]): number =>
  (target[0] === Deed.pass ? target[1] : target.at(-1)) ?? 0;

measure(Deed.pass, ({ view }) => view.role.mlineId);
measure(Deed.playerLevel, ({ view }) => view.role.level);
measure(Deed.power, ({ view }) => view.role.power);
