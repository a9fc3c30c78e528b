/*
 * Stars count in tenths: 10, 20, 30, 40, 45, 50, 60 and on.
 */

const HALF = 45;

export const getNextHeroStar = (star: number): number =>
  star === 40 || star === HALF ? star + 5 : star + 10;

export const getPreHeroStar = (star: number): number => (star === 50 || star === HALF ? star - 5 : star - 10);

/** Where lists by star hold a star; four and a half has a place of its own. */
export function starConverIndex(star: number): number {
  const stars = star / 10;
  return (stars > 4 ? Math.floor(stars) + 1 : stars) - 1;
}
