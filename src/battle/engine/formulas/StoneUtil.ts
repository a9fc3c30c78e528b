import { DuelDataMgr } from '../defs/DuelDataMgr';
import type { StoneSuitRow } from '../defs/rows';
import {
  addPropary,
  Ary2Propary,
  ceilPropary,
  createPropary,
  getAttrPropary,
  multiplyPropary,
  transPercentPropary,
} from './PropUtils';

export interface StoneRecord {
  id: number;
  /** The main attribute. */
  ma: number;
  lv: number;
  /** Codes of the sub-attributes: group x 100 + slot. */
  sa: number[];
}

/** Properties of hero stones. */
export class StoneUtil {
  static getStoneMProperty(stoneId: number, attributeId: number, level: number): number[] {
    const stone = DuelDataMgr.StoneRef?.get(stoneId);
    const coef = DuelDataMgr.getStoneCoefRef();
    if (!stone || !coef) return createPropary();
    const factor = coef.levelCoefficient[level] * coef.starCoefficient[stone.star - 1];
    return multiplyPropary(factor, getAttrPropary(attributeId));
  }

  static getStoneSProperty(codes: number[]): number[] {
    const attributes = DuelDataMgr.getStoneCoefRef()?.subAttribute ?? [];
    const sum = createPropary();
    for (const code of codes) {
      addPropary(getAttrPropary(attributes[Math.floor(code / 100) - 1]?.[(code % 100) - 1]), sum);
    }
    return sum;
  }

  /** The properties of one stone; its percentages are not applied yet. */
  static getStoneTotalProperty(stone: StoneRecord): number[] {
    const main = StoneUtil.getStoneMProperty(stone.id, stone.ma, stone.lv);
    return ceilPropary(addPropary(StoneUtil.getStoneSProperty(stone.sa), main));
  }

  /** The properties that two or more stones of the same set give */
  static getStoneSuitProperty(stoneIds: number[]): number[] {
    const sum = createPropary();
    for (const suit of suitsOf(stoneIds, 2)) addPropary(getAttrPropary(suit.suitAttr2), sum);
    return sum;
  }

  /** The skill that four stones of the same set give, -1 without one. */
  static getStoneSuitSkill(stoneIds: number[]): number {
    return suitsOf(stoneIds, 4)[0]?.skill ?? -1;
  }

  /** The bonuses for having enough stones of a level; all that apply add up. */
  static getStoneLevelProperty(stones: StoneRecord[]): number[] {
    const sum = createPropary();
    if (stones.length === 0) return sum;
    DuelDataMgr.StoneAttributeRef?.forEach((row) => {
      const reached = stones.filter((stone) => stone.lv >= row.stoneLevel).length;
      if (reached >= row.stoneNum) addPropary(Ary2Propary(row.stoneAttribute), sum);
    });
    return sum;
  }

  /** The properties of all worn stones. Their percentages raise only the stones' own values. */
  static calcStsProp(worn: (StoneRecord | null | undefined)[]): number[] {
    const stones = worn.filter((stone) => !!stone);
    const sum = createPropary();
    if (stones.length === 0) return sum;
    for (const stone of stones) addPropary(StoneUtil.getStoneTotalProperty(stone), sum);
    addPropary(StoneUtil.getStoneSuitProperty(stones.map((stone) => stone.id)), sum);
    addPropary(StoneUtil.getStoneLevelProperty(stones), sum);
    return ceilPropary(transPercentPropary(sum));
  }

  /** The properties of one stone, with its percentages applied */
  static calcStonePropPercent(stone: StoneRecord): number[] {
    return ceilPropary(transPercentPropary(StoneUtil.getStoneTotalProperty(stone)));
  }
}

/** The sets of which there are at least `least` stones, by ascending set id. */
function suitsOf(stoneIds: number[], least: number): StoneSuitRow[] {
  const counts = new Map<number, number>();
  for (const id of stoneIds) {
    const suitId = DuelDataMgr.StoneRef?.get(id)?.suitId ?? 0;
    if (suitId > 0) counts.set(suitId, (counts.get(suitId) ?? 0) + 1);
  }
  return [...counts.keys()]
    .filter((suitId) => counts.get(suitId)! >= least)
    .sort((a, b) => a - b)
    .map((suitId) => DuelDataMgr.StoneSuitRef?.get(suitId))
    .filter((suit) => !!suit);
}
