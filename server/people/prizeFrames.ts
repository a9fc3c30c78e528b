import { ASSET } from '../../src/base/ASSET';
import { Ref } from '../../src/base/Ref';
import type { Asset } from '../../src/base/tables';
import { secondsNow } from '../gameDay';
import type { GameServer } from '../GameServer';
import { rowsOf } from '../tables';
import { type World, worldPart } from '../World';

/*
 * Inhabitants who are among the first of a ranking wear the frame that players get there, for as long. They have no use for
 * other prizes.
 */

interface Worn {
  frameId: number;
  /** In seconds. */
  until: number;
}

declare module '../World' {
  interface WorldData {
    /** Frames that inhabitants have won, by the id of the inhabitant. */
    prizeFrames: Readonly<Record<number, Worn>>;
  }
}
worldPart('prizeFrames', () => ({}));

/** No ranking has frames for more places. */
const PLACES = 100;

/** To be called when a ranking is paid, with all in it, the first one first. */
export function wearPrizes(
  { people, world }: GameServer,
  ranked: readonly { id: number }[],
  prizeOf: (rank: number) => readonly Asset[] | undefined,
): void {
  const won = ranked.slice(0, PLACES).flatMap(({ id }, at): [number, Worn][] => {
    const [, frameId] = prizeOf(at + 1)?.find(([kind]) => kind === ASSET.frame) ?? [];
    if (!frameId || !people.inhabitant(id)) return [];
    return [[id, { frameId, until: secondsNow() + rowsOf(Ref.RoleFrame, 'frameId').get(frameId)!.time }]];
  });
  if (won.length === 0) return;
  const before = Object.entries(world.view.prizeFrames).filter(([, { until }]) => until > secondsNow());
  world.data.prizeFrames = { ...Object.fromEntries(before), ...Object.fromEntries(won) };
}

/** The frame of a prize that an inhabitant wears now, as a part of what lists show of him. */
export function prizeFrame({ view }: World, id: number): { frameId?: number } {
  const worn = view.prizeFrames[id];
  return worn && worn.until > secondsNow() ? { frameId: worn.frameId } : {};
}
