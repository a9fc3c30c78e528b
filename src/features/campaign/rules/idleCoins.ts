import type { MLineMissionRow } from '../../../base/tables';

/** Rewards are told for this many seconds. */
const PER_SECONDS = 10;

/** The coins that the campaign brings a player of that level in so many seconds. */
export function idleCoins(passes: readonly MLineMissionRow[], level: number, seconds: number): number {
  // The last pass of a level decides.
  const rewards = new Map(passes.map((row) => [row.Role_level_limit, row.hang_reward[0]]));
  let perStep = 0;
  for (const [limit, reward] of rewards) {
    if (limit > level) break;
    perStep = reward?.[1] ?? 0;
  }
  return (perStep * seconds) / PER_SECONDS;
}
