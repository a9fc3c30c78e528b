import { ASSET } from '../../src/base/ASSET';
import type { Asset, HeroStarRow } from '../../src/base/tables';
import { stars } from '../../tools/economy/numbers';
import { type Content, range } from '../content';
import { soulId } from './items';

/*
 * What heroes need for their next star: others of their own kind, and countrymen. Common heroes never rise.
 */

type Need = [who: number, star: number];
const self = (star: number): Need => [1, star];
const countryman = (star: number): Need => [2, star];
const anybody = (star: number): Need => [3, star];

const COUNTRIES = range(1, 5);
/** A countryman of five stars was made of so many with three. */
const THREES_IN_A_FIVE = 8;

/** Gods and devils have few countrymen: anybody will do. */
const star = (heroStar: number, own: number[], others: number[]): HeroStarRow => ({
  heroStar,
  needHero: [...own.map(self), ...others.map(countryman)],
  needHero2: [...own.map(self), ...others.map(anybody)],
});

/** A rebirth gives those back who went into him since his fifth star: of his own kind, and countrymen. */
const givesBack = (row: HeroStarRow, own: number, others: number): HeroStarRow => ({
  ...row,
  backOneself: COUNTRIES.map(() => own + 1),
  ...Object.fromEntries(
    COUNTRIES.map((country): [string, Asset[]] => [
      `backSoul${country}`,
      [[ASSET.heroSoul, soulId(country, 3), others * THREES_IN_A_FIVE]],
    ]),
  ),
});

/** From ten stars on each step takes two countrymen: he awakens. */
const countrymenAt = (count: number): number => (count < 10 ? 1 : 2);
const countrymenUntil = (count: number): number =>
  range(5, count - 1).reduce((sum, from) => sum + countrymenAt(from), 0);

export default {
  HeroStar: [
    ...[20, 30, 40, 45, 50].map((from) => star(from, stars[from]!.self, stars[from]!.country)),
    ...range(6, 13).map((count) => {
      const countrymen = Array.from({ length: countrymenAt(count) }, () => 50);
      return givesBack(star(count * 10, [50], countrymen), count - 5, countrymenUntil(count));
    }),
    givesBack(star(140, [], []), 9, countrymenUntil(14)),
  ],
} satisfies Content;
