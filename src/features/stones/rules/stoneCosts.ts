import { ConfigEnum } from '../../../base/ConfigEnum';
import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import type { Asset, StoneRow } from '../../../base/tables';

/*
 * What stones are worth: to other stones that take them in, and in coins. Their levels are priced by colour.
 */

interface Grown {
  id: number;
  lv: number;
  exp: number;
}

export const kindOf = (id: number): StoneRow | undefined => RefData.getRefDic(Ref.Stone)?.get(id);

/** What the step from a level to the next one takes; nothing at the top. */
export const levelCost = (level: number, colour: number): number | undefined =>
  RefData.getRefDic(Ref.StoneLevel, 'stoneLevel')?.get(level)?.expCost[colour - 1];

/** What the steps between two levels take. */
export function levelsCost(from: number, to: number, colour: number): number {
  let sum = 0;
  for (let level = from; level < to; level++) sum += levelCost(level, colour) ?? 0;
  return sum;
}

const percentOf = (id: ConfigEnum.HeroStoneExp | ConfigEnum.HeroStoneSellExp): number =>
  RefData.getParm(id)?.[0] ?? 0;

/** The experience that a stone gives to another. */
export function experienceOf({ id, lv, exp }: Grown): number {
  const { color, stoneExp } = kindOf(id)!;
  const back = Math.floor((levelsCost(0, lv, color) * percentOf(ConfigEnum.HeroStoneExp)) / 100);
  return exp + stoneExp + back;
}

/** The coins that it costs to put it into another. */
export const feedingCost = ({ id }: Grown): number => kindOf(id)!.needCoin;

/** All the experience that has gone into it, as a sale counts it: by stars. */
export const allExperience = ({ id, lv, exp }: Grown): number => exp + levelsCost(0, lv, kindOf(id)!.star);

export const salePrice = (stone: Grown): number =>
  kindOf(stone.id)!.sellCoin +
  Math.floor((allExperience(stone) * percentOf(ConfigEnum.HeroStoneSellExp)) / 100);

/** The level of a stone, and what is left towards the next one, after so much more experience. */
export function grow({ id, lv, exp }: Grown, more: number): { lv: number; exp: number } {
  const { color } = kindOf(id)!;
  let [level, rest] = [lv, exp + more];
  for (
    let cost = levelCost(level, color);
    cost !== undefined && rest >= cost;
    cost = levelCost(++level, color)
  )
    rest -= cost;
  return { lv: level, exp: rest };
}

/** Stones of less are not worth a change. */
export const LEAST_CHANGED = 3;
/** So many are changed at once. */
export const MOST_CHANGED = 6;

/** What a stone becomes. */
export const changedInto = ({ id, lv }: Grown): Asset[] =>
  RefData.getRefDic(Ref.StoneTransform)?.get(lv)?.[`reward${kindOf(id)!.star}` as 'reward1'] ?? [];

/** A hero's level from which he wears stones. */
export const firstLevel = (): number =>
  RefData.getRefDic(Ref.StoneCoefficient)?.get(1)?.stoneOpen ?? Infinity;
