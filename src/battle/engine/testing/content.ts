/*
 * Supplies the rows of a small battle: skills, buffs and three hero families, bundled with the
 * test effects as one content to load. The rows refer to each other by id: heroes name their
 * attacks, and skills name the buffs they give. An id changed in one place must therefore match in
 * the others. Tests that need more spread this content and append their own rows.
 */
import { HeroCountry } from '../../../base/Define';
import {
  AtkType,
  BuffEffKind,
  BuffEffectObj,
  BuffType,
  EffKind,
  EffProperty,
  SkillTarget,
  SkillType,
  TouchOff,
} from '../defs/DuelEnums';
import type { HeroRow, SkillRow } from '../defs/rows';
import { Timeline, buffRow, powerSkillRow, skillRow, testEffects } from './tables';
import type { BattleContent } from './tables';

/** Skills and buffs of the small battle content, by what they do. */
export const Skill = {
  strike: 11,
  shoot: 12,
  pvpStrike: 13,
  smite: 21,
  volley: 22,
  heal: 23,
  stun: 24,
  summon: 25,
  strikeBack: 31,
  lastBlow: 32,
  splash: 33,
  petBlow: 41,
} as const;
/**
 * The PvP tests write the stun as a plain 2, so these numbers cannot be changed here alone.
 */
export const Buff = { fury: 1, stun: 2, poison: 3, mend: 4 } as const;

/**
 * Rates and chances are in ten-thousandths. The 2500 of `strikeBack` lets it answer one near hit
 * in four, and its 3000 returns 30 percent of the damage taken. Values above 10000 strengthen a
 * blow: 16000 is 160 percent.
 */
const skills: Partial<SkillRow>[] = [
  skillRow(Skill.strike),
  skillRow(Skill.shoot, { e: Timeline.arrow, p: 90 }),
  skillRow(Skill.pvpStrike, { i: SkillTarget.pvpEnemy, l1: EffKind.pvpHurt }),
  powerSkillRow(Skill.smite, {
    i: SkillTarget.rangeObj,
    j: 3,
    m1: [[EffProperty.injuried, 0, 16000]],
    l2: EffKind.buff,
    m2: [[Buff.poison, BuffEffectObj.target, 4000]],
  }),
  powerSkillRow(Skill.volley, {
    e: Timeline.threeArrows,
    p: 120,
    y: 3,
    z: [[3000, 3000, 6000]],
    m1: [[EffProperty.injuried, 0, 18000]],
  }),
  powerSkillRow(Skill.heal, {
    i: SkillTarget.friendObj,
    j: 3,
    l1: EffKind.cure,
    m1: [[EffProperty.injuried, 50, 15000]],
    l2: EffKind.buff,
    m2: [[Buff.fury, BuffEffectObj.target, 6000]],
  }),
  skillRow(Skill.stun, {
    f: SkillType.trigger,
    h: [TouchOff.choiceSkill, 1, 2000],
    l2: EffKind.buff,
    m2: [[Buff.stun, BuffEffectObj.target, 8000]],
    sk: 2,
  }),
  skillRow(Skill.summon, {
    f: SkillType.passivity,
    h: [TouchOff.killHero, 5000],
    l1: EffKind.summon,
    m1: [[EffProperty.maxblood, -1, 5000, 10000]],
    sk: 2,
  }),
  skillRow(Skill.strikeBack, {
    f: SkillType.trigger,
    h: [TouchOff.injuredByNear, 2500],
    i: SkillTarget.injuredObj,
    m1: [[EffProperty.beInjuried, 5, 3000]],
    sk: 2,
  }),
  skillRow(Skill.lastBlow, {
    f: SkillType.trigger,
    h: [TouchOff.heroDie, 7000],
    i: SkillTarget.rangeObj,
    j: 2,
    sk: 3,
  }),
  skillRow(Skill.splash, {
    f: SkillType.sputter,
    j: 2,
    g: 120,
    m1: [[EffProperty.injuried, 0, 4000]],
    sk: 3,
  }),
  skillRow(Skill.petBlow, { f: SkillType.trigger, h: [TouchOff.duelStartBefore, 7000], sk: 7 }),
];

function hero(
  familyId: number,
  atkType: AtkType,
  country: HeroCountry,
  normalAttack: number,
): Partial<HeroRow> {
  // All families share one arena attack, so the family does not change which attack a PvP test
  // sees.
  const pAttack = Skill.pvpStrike;
  return {
    familyId,
    atkType,
    country,
    normalAttack,
    pAttack,
    position: atkType,
    moraleGrowth: 2,
    moraleBeHit: 0.1,
  };
}

/** Three families that together use every feature of a PvE fight */
export const Family = { guard: 101, blade: 102, archer: 103 } as const;

/**
 * The turn orders in the PvP tests depend on the stun lasting exactly four rounds. The 200 of the
 * poison is 2 percent of full hp.
 */
export const testContent: BattleContent = {
  heroes: [
    hero(Family.guard, AtkType.short, HeroCountry.Orc, Skill.strike),
    hero(Family.blade, AtkType.medium, HeroCountry.Hum, Skill.strike),
    hero(Family.archer, AtkType.long, HeroCountry.God, Skill.shoot),
  ],
  skills,
  buffs: [
    buffRow(Buff.fury, BuffEffKind.property, [2, 0, 13000]),
    buffRow(Buff.stun, BuffEffKind.control, [100, 102], { type: BuffType.normalDebuff, lastTime1: 4 }),
    buffRow(Buff.poison, BuffEffKind.hurt, [EffProperty.maxblood, 10, 200], { type: BuffType.normalDebuff }),
    buffRow(Buff.mend, BuffEffKind.cure, [EffProperty.maxblood, 10, 300]),
  ],
  effects: testEffects,
};
