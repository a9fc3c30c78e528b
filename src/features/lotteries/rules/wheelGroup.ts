import type { PassId } from '../../../base/tables';

/**
 * The prizes of the daily wheel belong to passes of the campaign. Returns the last of these passes that the
 * player has reached, or the lowest.
 */
export function wheelGroup(passes: readonly PassId[], reached: PassId): PassId {
  const sorted = [...new Set(passes)].sort((a, b) => b - a);
  return sorted.find((pass) => pass <= reached) ?? sorted.at(-1) ?? 0;
}
