import { beforeEach, expect, test } from 'vitest';
import { BattleMode } from '../defs/DuelEnums';
import { useTables } from '../defs/testing';
import { HeroUtil } from './HeroUtil';
import { PowerFormula } from './PowerFormula';
import { Map2Propary } from './PropUtils';

const { pve, pvp } = BattleMode;
const plain = Map2Propary({ damage: 10, phyDefence: 10, maxHp: 10, hp: 10 });

test.each([
  { mode: pvp, hp: 10, power: 31 }, // (14 + 14 + 28) / 1.788
  { mode: pve, hp: 10, power: 16 }, // 30 / 1.788
  { mode: pve, hp: 5, power: 12 },
  { mode: pve, hp: 0, power: 8 },
])('a unit with $hp of 10 hp has the right power in mode $mode: $power', ({ mode, hp, power }) => {
  useTables({
    PowerCoef: [{ id: 1, A: 1, B: 1, C: 1, D: 1, E: 1, F: 1, G: 1, H: 1, I: 1, X: 1, Y: 1, Z: 1 }],
  });
  const ary = Map2Propary({ damage: 10, phyDefence: 10, maxHp: 10, hp });
  expect(PowerFormula.CalcPower(ary, 5, mode)).toBe(power);
  expect(PowerFormula.CalcPower(ary, 2, mode)).toBe(power);
});

const COEFFICIENTS = {
  id: 1,
  A: 2,
  B: 3,
  C: 5,
  D: 7,
  E: 11,
  F: 13,
  G: 17,
  H: 19,
  I: 23,
  X: 29,
  Y: 31,
  Z: 37,
};

beforeEach(() => useTables({ PowerCoef: [COEFFICIENTS] }));

test('each property counts for the power with its own coefficient', () => {
  const ary = Map2Propary({
    damage: 100,
    phyDefence: 10,
    maxHp: 1000,
    hp: 1000,
    godDamage: 1,
    godPhyDefence: 2,
    critical: 1,
    vsCritical: 2,
    dodge: 3,
    vsDodge: 4,
    block: 5,
    vsBlock: 6,
    criticalHurt: 1,
    vsCriticalHurt: 2,
    bounce: 1,
    hematophagia: 2,
    power: 3,
    combo: 4,
    speed: 1,
    addDamage: 1,
    addPhyDefence: 1,
    addHp: 1,
    burn: 1000,
    buffAdd: 1000,
  });
  // PvP core 140 x 2 + 14 x 3 + 2800 x 5 = 14322; god 29; rates 273; critical damage 51; specials 190; speed 23
  expect(PowerFormula.CalcPower(ary, 5, pvp)).toBe(8326); // 14888 / 1.788
  expect(PowerFormula.CalcPower(ary, 5, pve)).toBe(3241); // (200 + 30 + 5000 + 566) / 1.788
  expect(PowerFormula.CalcEquipPower(ary)).toBe(8010); // 14322 / 1.788
  expect(PowerFormula.CalcWeaponPower(ary)).toBe(8326);
  expect(PowerFormula.CalcStonePower(ary)).toBe(8380); // 97 more
});

test('the PvE power of properties grows by grade, then by a bonus', () => {
  expect(HeroUtil.calcHeroPowerByPVP(plain)).toBe(PowerFormula.CalcPower(plain, 5, pvp));
  expect(HeroUtil.calcHeroPowerByPVE(plain, 1)).toBe(PowerFormula.CalcPower(plain, 1, pve));
  // max hp 28, damage 14, defence 14
  expect(HeroUtil.calcHeroPowerByPVE(plain, 2)).toBe(117); // (28 + 42 + 140) / 1.788
  expect(HeroUtil.calcHeroPowerByPVE(plain, 2, 10)).toBe(126); // (30.8 + 42 + 154) / 1.788
  // max hp 10 x 7.84 up to 79, damage and defence 10 x 1.96 up to 20
  expect(HeroUtil.calcHeroPowerByPVE(plain, 3)).toBe(276); // (40 + 60 + 395) / 1.788
});

test('a unit without max hp has a power all the same', () => {
  expect(PowerFormula.CalcPower(Map2Propary({ damage: 100 }), 2, pve)).toBe(111); // 200 / 1.788
});
