import { BuffEffectObj, type BuffType, EffKind, EffProperty } from '../../src/battle/engine/defs/DuelEnums';
import type { PKey } from '../../src/base/PKey';

/*
 * Building blocks for the effects of skills. Percentages are whole numbers here; the engine uses ten-thousandths. In
 * turn-based fights some effects have other kinds: `skill.ts` replaces them.
 */

/** One effect of a skill: its kind and its rows. */
export type Effect = [kind: EffKind, rows: (number | number[])[][]];

export const share = (percent: number) => Math.round(percent * 100);

/** Damage in percent of the caster's attack. */
export const hurt = (percent: number): Effect => [EffKind.hurt, [[EffProperty.injuried, 0, share(percent)]]];
/** Damage in percent of the target's maximum health, but at most three times the caster's attack. */
export const hurtByHealth = (percent: number): Effect => [
  EffKind.hurt,
  [[EffProperty.enemyMaxHp, 0, share(percent), 30000]],
];
/** Returns a percentage of the damage that triggered the skill. */
export const rebound = (percent: number): Effect => [
  EffKind.hurt,
  [[EffProperty.beInjuried, 0, share(percent)]],
];
/** Healing in percent of the caster's attack. */
export const cure = (percent: number): Effect => [EffKind.cure, [[EffProperty.injuried, 0, share(percent)]]];
/** Healing in percent of the caster's maximum health. */
export const cureByHealth = (percent: number): Effect => [
  EffKind.cure,
  [[EffProperty.maxblood, 0, share(percent)]],
];
/** Heals the caster by a percentage of the damage that the same skill does. */
export const steal = (percent: number): Effect => [
  EffKind.suckBlood,
  [[EffProperty.suckBlood, 0, share(percent)]],
];
/** Raises one of the caster's properties for the rest of the battle. */
export const raise = (key: PKey, percent: number): Effect => [
  EffKind.property,
  [[key, 0, share(100 + percent)]],
];
/** Raises one of the caster's rates by percentage points. */
export const addRate = (key: PKey, percent: number): Effect => [
  EffKind.property,
  [[key, share(percent), 10000]],
];
/** Adds points to the caster's power bar, which is full at 100 in battles on the field and at 4 in turn-based ones. */
export const fillPower = (points: number): Effect => [
  EffKind.property,
  [[EffProperty.powerBar, points, 10000]],
];
/** Takes points from the target's power bar. */
export const drainPower = (points: number): Effect => [
  EffKind.enemyProperty,
  [[EffProperty.powerBar, -points, 10000]],
];
/** When the caster falls, leaves a smaller copy with a percentage of his health. */
export const split = (percent: number): Effect => [
  EffKind.summon,
  [[EffProperty.maxblood, -1, share(percent), 10000]],
];
/** Absorbs damage up to a percentage of the target's health. */
export const shield = (percent: number): Effect => [EffKind.shield, [[0, share(percent)]]];

/** Units that effects on a whole side reach: the lowest grade, and the maximum number. */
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
/** Removes all buffs of a type from the caster's side. */
export const cleanse = (type: BuffType): Effect => [
  EffKind.cancelBuff,
  [[type, BuffEffectObj.ownSide, 10000, EVERYBODY]],
];
