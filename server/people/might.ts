import { heroes as cast } from '../../content/cast';
import type { HeroQuality } from '../../src/base/Define';
import { placesOf } from '../../src/features/lineup/rules/places';
import { FIRST, gearOf } from './gear';
import type { GrownHero, Stage } from './growth';
import { powerOf } from './Person';

/*
 * Estimates the power of somebody's best heroes within a few percent: cheap enough to ask for everybody. One hero stands
 * for all of the same quality.
 */

const typical = new Map<HeroQuality, number>(cast.map(({ quality, family }) => [quality, family]));

const powers = new Map<number, number>();

function bare(quality: HeroQuality, star: number, lv: number): number {
  const key = (quality * 1000 + star) * 1000 + lv;
  if (!powers.has(key)) powers.set(key, powerOf({ id: typical.get(quality)!, star, lv }));
  return powers.get(key)!;
}

/** Power that gear adds to each of the first heroes, and to each of the others. */
const worn = new WeakMap<Stage['gear'], [first: number, others: number]>();
const [STAR, LEVEL] = [50, 60];

function gearPower(stage: Stage): [first: number, others: number] {
  const known = worn.get(stage.gear);
  if (known) return known;
  const [quality, family] = [...typical].at(-1)!;
  const of = (place: number): number => {
    const hero = { id: family, star: STAR, lv: LEVEL, ...gearOf(family, STAR, place, stage) };
    return powerOf(hero) - bare(quality, STAR, LEVEL);
  };
  const power: [number, number] = [of(0), of(FIRST)];
  worn.set(stage.gear, power);
  return power;
}

/** Estimated power of a hero at a place among an inhabitant's heroes, the best first. */
export function heroMight(
  stage: Stage,
  { quality, star, lv }: Omit<GrownHero, 'rank'>,
  place: number,
): number {
  const [first, others] = gearPower(stage);
  return bare(quality, star, lv) + (place < FIRST ? first : others);
}

export const mightOf = (stage: Stage): number =>
  stage.heroes
    .slice(0, placesOf(stage.level))
    .reduce((sum, hero, place) => sum + heroMight(stage, hero, place), 0);
