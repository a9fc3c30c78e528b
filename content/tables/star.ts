import { ASSET } from '../../src/base/ASSET';
import type { Asset, HeroStarRow } from '../../src/base/tables';
import { stars } from '../../tools/economy/numbers';
import { type Content, range } from '../content';
import { soulId } from './item';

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

/** A rebirth gives those back who went into him since his fifth star. */
function givesBack(row: HeroStarRow, steps: number): HeroStarRow {
  const souls = (country: number): Asset[] => [
    [ASSET.heroSoul, soulId(country, 3), steps * THREES_IN_A_FIVE],
  ];
  return {
    ...row,
    backOneself: COUNTRIES.map(() => steps + 1),
    ...Object.fromEntries(COUNTRIES.map((country) => [`backSoul${country}`, souls(country)])),
  };
}

export default {
  HeroStar: [
    ...[20, 30, 40, 45, 50].map((from) => star(from, stars[from]!.self, stars[from]!.country)),
    ...range(6, 10).map((count) =>
      givesBack(star(count * 10, [50], count < 10 ? [50] : [50, 50]), count - 5),
    ),
    ...range(11, 13).map((count) => star(count * 10, [50], [50, 50])),
  ],
} satisfies Content;
