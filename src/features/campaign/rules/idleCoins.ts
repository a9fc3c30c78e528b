import type { MLineMissionRow } from '../../../base/tables';

/** Number of seconds for which the table gives the rewards. */
const PER_SECONDS = 10;

/** The coins that a player of this level gets in a number of idle seconds. */
export function idleCoins(passes: readonly MLineMissionRow[], level: number, seconds: number): number {
  // Of several passes with the same level limit, the last one counts.
  const rewards = new Map(passes.map((row) => [row.Role_level_limit, row.hang_reward[0]]));
  let perStep = 0;
  for (const [limit, reward] of rewards) {
    if (limit > level) break;
    perStep = reward?.[1] ?? 0;
  }
  return (perStep * seconds) / PER_SECONDS;
}
