import { BuffEffectObj, type BuffType, EffKind, EffProperty } from '../../src/battle/engine/defs/DuelEnums';
import type { PKey } from '../../src/base/PKey';

/*
 * The words of which skills are made. Percentages are whole; the engine counts in ten-thousandths.
 * The turn battle has kinds of its own for the same words: `skill.ts` moves them there.
 */

/** One effect slot of a skill: a kind and its rows. */
export type Effect = [kind: EffKind, rows: (number | number[])[][]];

export const share = (percent: number) => Math.round(percent * 100);

/** Damage by the caster's attack. */
export const hurt = (percent: number): Effect => [EffKind.hurt, [[EffProperty.injuried, 0, share(percent)]]];
/** Damage by the target's greatest health, but never more than three times the caster's attack. */
export const hurtByHealth = (percent: number): Effect => [
  EffKind.hurt,
  [[EffProperty.enemyMaxHp, 0, share(percent), 30000]],
];
/** Gives back a share of the damage that woke the skill. */
export const rebound = (percent: number): Effect => [
  EffKind.hurt,
  [[EffProperty.beInjuried, 0, share(percent)]],
];
/** Healing by the caster's attack. */
export const cure = (percent: number): Effect => [EffKind.cure, [[EffProperty.injuried, 0, share(percent)]]];
/** Healing by the caster's greatest health. */
export const cureByHealth = (percent: number): Effect => [
  EffKind.cure,
  [[EffProperty.maxblood, 0, share(percent)]],
];
/** The caster drinks a share of the damage that the same skill does. */
export const steal = (percent: number): Effect => [
  EffKind.suckBlood,
  [[EffProperty.suckBlood, 0, share(percent)]],
];
/** Raises one of the caster's values for the rest of the battle. */
export const raise = (key: PKey, percent: number): Effect => [
  EffKind.property,
  [[key, 0, share(100 + percent)]],
];
/** Raises one of the caster's rates by so many percent points. */
export const addRate = (key: PKey, percent: number): Effect => [
  EffKind.property,
  [[key, share(percent), 10000]],
];
/** Fills the caster's power bar: 100 points in the field, 4 in turns. */
export const fillPower = (points: number): Effect => [
  EffKind.property,
  [[EffProperty.powerBar, points, 10000]],
];
/** Takes points from the target's power bar. */
export const drainPower = (points: number): Effect => [
  EffKind.enemyProperty,
  [[EffProperty.powerBar, -points, 10000]],
];
/** Leaves a smaller self behind, with a share of its health. */
export const split = (percent: number): Effect => [
  EffKind.summon,
  [[EffProperty.maxblood, -1, share(percent), 10000]],
];
/** Absorbs damage up to a share of the target's health. */
export const shield = (percent: number): Effect => [EffKind.shield, [[0, share(percent)]]];

/** Side effects reach units from this grade on, at most so many. */
const EVERYBODY = [2, 999];

export const giveTarget = (buff: number, chance = 100): Effect => [
  EffKind.buff,
  [[buff, BuffEffectObj.target, share(chance)]],
];
export const giveSelf = (buff: number): Effect => [EffKind.buff, [[buff, BuffEffectObj.self, share(100)]]];
export const giveOwnSide = (buff: number): Effect => [
  EffKind.buff,
  [[buff, BuffEffectObj.ownSide, 10000, EVERYBODY]],
];
/** Takes all buffs of a type off the own side. */
export const cleanse = (type: BuffType): Effect => [
  EffKind.cancelBuff,
  [[type, BuffEffectObj.ownSide, 10000, EVERYBODY]],
];
