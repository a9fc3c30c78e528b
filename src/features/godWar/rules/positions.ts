/*
 * The places of a tournament: 1 is the champion's, and those who fight for a place sit at twice its number and the next one.
 */

/** How many places there are in the round of a place: 1, 2, 4, 8, 16 or 32. */
export function posToRank(pos: number): number {
  let rank = 1;
  for (let at = pos; at > 1; at = Math.floor(at / 2)) rank *= 2;
  return rank;
}

/** The match that somebody plays from his place: its winner moves there. */
export const matchOf = (pos: number): number => Math.floor(pos / 2);

/** Who plays it, the left side first. */
export const sidesOf = (match: number): readonly [left: number, right: number] => [match * 2, match * 2 + 1];
