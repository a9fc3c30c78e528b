import { ConfigEnum } from '../../../base/ConfigEnum';
import { HeroCountry, HeroQuality } from '../../../base/Define';
import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';

/*
 * Stars count in tenths: 10, 20, 30, 40, 45, 50, 60 and on.
 */

/** The stars with which a hero joins. */
export const FIRST_STARS: Readonly<Record<HeroQuality, number>> = {
  [HeroQuality.Normal]: 10,
  [HeroQuality.Elite]: 20,
  [HeroQuality.Legend]: 30,
};

const HALF = 45;
/** The last star: above it, a hero awakens instead. */
export const LAST_STAR_UP = 100;

export const getNextHeroStar = (star: number): number =>
  star === 40 || star === HALF ? star + 5 : star + 10;

export const getPreHeroStar = (star: number): number => (star === 50 || star === HALF ? star - 5 : star - 10);

/** The index of a star in lists that have an entry for each star, including four and a half. */
export function starConverIndex(star: number): number {
  const stars = star / 10;
  return (stars > 4 ? Math.floor(stars) + 1 : stars) - 1;
}

export const maxStar = (quality: HeroQuality): number =>
  RefData.getParm(ConfigEnum.HeroQua2StarCeil)?.[quality - 1] ?? 0;

export const mayRiseInStars = (quality: HeroQuality, star: number): boolean =>
  quality > HeroQuality.Normal && star < Math.min(maxStar(quality), LAST_STAR_UP);

// ---------------------------------------------------------------- material

/** Which heroes a slot for material accepts. */
export enum StarUpCostType {
  /** One of the same family. */
  Self = 1,
  /** A hero of the same country. */
  Country = 2,
  AnyCountry = 3,
}

export type MaterialPlace = readonly [kind: StarUpCostType, star: number];

/** The material slots for the next star or awakening. */
export function materialPlaces(star: number, country: HeroCountry): readonly MaterialPlace[] {
  const row = RefData.getRefDic(Ref.HeroStar)?.get(star);
  const isRare = country === HeroCountry.God || country === HeroCountry.Devil;
  return (isRare ? row?.needHero2 : row?.needHero) ?? [];
}

// ---------------------------------------------------------------- awakening

const STEP = 10;

export const awakeningStars = (): readonly [first: number, last: number] =>
  RefData.getParm(ConfigEnum.HeroAwakeStarQu) ?? [Infinity, Infinity];

/** The most stars that a hero can have, also by awakening. */
export const topStar = (quality: HeroQuality): number =>
  quality === HeroQuality.Legend ? awakeningStars()[1] : maxStar(quality);

/** The heroes that the player must own for the next awakening; undefined when it requires none. */
export const awakeningAsks = (star: number): readonly [star: number, count: number] | undefined =>
  RefData.getParm(ConfigEnum.HeroAwakeCondition)?.[(star - awakeningStars()[0]) / STEP];
