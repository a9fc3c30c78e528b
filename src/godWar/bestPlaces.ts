import type { GodWarModel, GodWarPlace } from './GodWarModel';
import { posToRank } from './rules/positions';

const CHAMPION = 1;

/** Where everybody but the champion has come, the furthest first. */
export function placesBehindFirst(model: GodWarModel): GodWarPlace[] {
  const met = new Set([model.getPosMap(CHAMPION)?.playerId]);
  return model
    .getAllPosMapCopy()
    .sort((a, b) => posToRank(a.pos) - posToRank(b.pos))
    .filter(({ playerId }) => !met.has(playerId) && met.add(playerId));
}

export const championOf = (model: GodWarModel): number | undefined => model.getPosMap(CHAMPION)?.playerId;
