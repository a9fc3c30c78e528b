import { BeastForType, HeroCountry } from '../../../base/Define';
import { PKey } from '../../../base/PKey';
import { PetSetting } from '../../../features/pets/rules/petCosts';
import { DuelDataMgr } from '../defs/DuelDataMgr';
import { AtkType } from '../defs/DuelEnums';
import type { DuelPetEntry } from '../defs/DuelReport';
import {
  addPropary,
  createPropary,
  getAoePropary,
  getAttrPropary,
  type GroupMap,
  IntPropary,
  multiplyPropary,
  wholePower,
} from './PropUtils';

export interface BeastEquipRecord {
  equipId: number;
  lv: number;
  star: number;
  /** Progress towards the next star. */
  starPos: number;
}

export interface BeastRecord {
  beastId: number;
  lv: number;
  equips: BeastEquipRecord[] | Record<string, BeastEquipRecord>;
}

/** The heroes that the target codes of the tables stand for */
const TARGETS = new Map([
  [2504, BeastForType.All],
  [2505, BeastForType.Orc],
  [2506, BeastForType.Hum],
  [2507, BeastForType.Alien],
  [2508, BeastForType.God],
  [2509, BeastForType.Devil],
  [3, BeastForType.Far],
  [1, BeastForType.Near],
  [2, BeastForType.Ass],
  [2541, BeastForType.TopPower],
  [2542, BeastForType.FirstFighter],
]);

const COUNTRIES = new Map<number, BeastForType>([
  [HeroCountry.Orc, BeastForType.Orc],
  [HeroCountry.Hum, BeastForType.Hum],
  [HeroCountry.Alien, BeastForType.Alien],
  [HeroCountry.God, BeastForType.God],
  [HeroCountry.Devil, BeastForType.Devil],
]);

const ATTACKS = new Map<number, BeastForType>([
  [AtkType.short, BeastForType.Near],
  [AtkType.medium, BeastForType.Ass],
  [AtkType.long, BeastForType.Far],
]);

/** A percentage key and the value it raises. */
const PERCENTAGES = [
  [PKey.addDamage, PKey.damage],
  [PKey.addPhyDefence, PKey.phyDefence],
  [PKey.addHp, PKey.maxHp],
] as const;

/** Properties and power that the player's pets give. */
export class BeastUtil {
  /** The mask for a list of target codes: their sum, or all heroes if one of the codes stands for all */
  static getBinaryType(codes: number[]): number {
    if (codes.includes(2504)) return BeastForType.All;
    return codes.reduce((mask, code) => mask + (TARGETS.get(code) ?? 0), 0);
  }

  /** The mask of a hero: its country and its attack type. */
  static getBeastHeroType(familyId: number): number {
    const hero = DuelDataMgr.getHeroRef(familyId);
    if (!hero) return 0;
    return (COUNTRIES.get(hero.country) ?? 0) + (ATTACKS.get(hero.atkType) ?? 0);
  }

  /** The share by which stars raise the properties of a pet's equipment. */
  static getEquipGrow(star: number, starPos: number): number {
    const stages = star * setting(PetSetting.Stages) + Math.floor(starPos / setting(PetSetting.StagePoints));
    return (stages + star / 10) / 100;
  }

  static getBeastEquipBaseProperty(equip: BeastEquipRecord): GroupMap {
    const groups: GroupMap = {};
    const row = DuelDataMgr.BeastEquipRef?.get(equip.equipId);
    if (!row) return groups;
    const basic = createPropary();
    for (const id of row.basicAttribute) addPropary(getAttrPropary(id), basic);
    const growth = 1 + BeastUtil.getEquipGrow(equip.star, equip.starPos);
    addGroup(BeastForType.All, IntPropary(multiplyPropary(growth * equip.lv, basic)), groups);
    addUnlocked(equip.lv, row.objectiveLevel, row.objective, row.objectiveAttribute, groups);
    return groups;
  }

  static calcBeastEqsProp(equips: BeastEquipRecord[]): GroupMap {
    const groups: GroupMap = {};
    for (const equip of equips) addGroups(BeastUtil.getBeastEquipBaseProperty(equip), groups);
    return groups;
  }

  static getBeastProperty(beast: BeastRecord): GroupMap {
    const groups = BeastUtil.calcBeastEqsProp(
      Object.values(beast.equips).filter((equip) => equip.equipId > 0),
    );
    const row = DuelDataMgr.BeastRef?.get(beast.beastId);
    if (!row) return groups;
    const mask = BeastUtil.getBinaryType(row.mainOjective);
    if (mask && beast.lv) addGroup(mask, getAttrPropary(row.mainAttribute[beast.lv - 1]), groups);
    if (row.extraOjective.length > 0) {
      addUnlocked(beast.lv, row.extraLevel, row.extraOjective, row.extraAttribute, groups);
    }
    return groups;
  }

  /**
   * The properties that all pets give, by group. The percentage of a group raises this group and every group inside it.
   */
  static calcBtsProp(beasts: BeastRecord[]): GroupMap {
    const groups: GroupMap = {};
    for (const beast of beasts) addGroups(BeastUtil.getBeastProperty(beast), groups);
    delete groups[0];
    const percentages = takePercentages(groups);
    for (const target of masksOf(groups)) {
      for (const source of masksOf(groups)) {
        if ((target | source) === source) applyPercentages(percentages[source], groups[target]);
      }
    }
    return groups;
  }

  /** The battle skill of each pet that has one, by pet id */
  static getDuelSkills(beasts: readonly BeastRecord[]): Record<string, DuelPetEntry> {
    const skillOf = ({ beastId, lv }: BeastRecord) => DuelDataMgr.BeastRef?.get(beastId)?.skill[lv - 1];
    const entries = beasts.map((beast) => ({ petId: beast.beastId, skillId: skillOf(beast) ?? 0 }));
    return Object.fromEntries(entries.flatMap((entry) => (entry.skillId ? [[entry.petId, entry]] : [])));
  }

  /** The part of a group map that applies to a hero */
  static calcHeroGetProp(groups: GroupMap, familyId: number): number[] {
    return getAoePropary(groups, BeastUtil.getBeastHeroType(familyId));
  }

  /** The part of a group map for exactly this mask */
  static calcHeroGetPropByType(groups: GroupMap, mask: number): number[] {
    return addPropary(mask ? groups[mask] : null, createPropary());
  }

  static calcEquipPower(equip: BeastEquipRecord): number {
    const row = DuelDataMgr.BeastEquipRef?.get(equip.equipId);
    if (!row) return 0;
    const grown = 10000 * equip.lv * (1 + BeastUtil.getEquipGrow(equip.star, equip.starPos));
    return Math.floor((grown + 10000 * Math.floor(equip.lv / 5)) * wholePower(1.5, row.quality - 3));
  }

  static calcBeastPower(beast: BeastRecord): number {
    const equips = Object.values(beast.equips).reduce(
      (sum, equip) => sum + BeastUtil.calcEquipPower(equip),
      0,
    );
    const row = DuelDataMgr.BeastRef?.get(beast.beastId);
    if (!row || beast.lv === 0) return equips;
    const own = 150000 + 20000 * (beast.lv - 1) + 100000 * Math.floor((beast.lv + 1) / 3);
    return Math.floor(own * wholePower(1.5, row.petQuality - 3) + equips);
  }

  static calcAllBeastsPower(beasts: BeastRecord[]): number {
    return beasts.reduce((sum, beast) => sum + BeastUtil.calcBeastPower(beast), 0);
  }
}

function setting(id: PetSetting): number {
  return DuelDataMgr.BeastsLoftConfigRef!.get(id)!.param as number;
}

function masksOf(groups: GroupMap): number[] {
  return Object.keys(groups).map(Number);
}

function addGroup(mask: number, ary: number[], groups: GroupMap): void {
  groups[mask] = addPropary(ary, groups[mask] ?? createPropary());
}

function addGroups(source: GroupMap, groups: GroupMap): void {
  for (const mask of masksOf(source)) addGroup(mask, source[mask], groups);
}

/** Adds as many attributes as the level has reached thresholds, each to the group of its own target. */
function addUnlocked(
  level: number,
  thresholds: number[],
  targets: number[],
  attributes: number[],
  groups: GroupMap,
): void {
  const unlocked = thresholds.filter((threshold) => level >= threshold).length;
  for (let i = 0; i < unlocked; i++) {
    addGroup(BeastUtil.getBinaryType([targets[i]]), getAttrPropary(attributes[i]), groups);
  }
}

function takePercentages(groups: GroupMap): GroupMap {
  const percentages: GroupMap = {};
  for (const mask of masksOf(groups)) {
    percentages[mask] = createPropary();
    for (const [percentKey] of PERCENTAGES) {
      percentages[mask][percentKey] = groups[mask][percentKey];
      groups[mask][percentKey] = 0;
    }
  }
  return percentages;
}

function applyPercentages(percentages: number[], ary: number[]): void {
  for (const [percentKey, key] of PERCENTAGES) {
    if (percentages[percentKey]) ary[key] = Math.ceil(ary[key] * (1 + percentages[percentKey] / 10000));
  }
}
