import type { PassId } from '../../../base/tables';

/** Which prizes the daily wheel holds: those of the last pass that the player has reached, at first the lowest. */
export function wheelGroup(passes: readonly PassId[], reached: PassId): PassId {
  const sorted = [...new Set(passes)].sort((a, b) => b - a);
  return sorted.find((pass) => pass <= reached) ?? sorted.at(-1) ?? 0;
}
