/*
 * Holds FightFormula to exact whole numbers for hits, damage over time and chances. Map2Propary
 * turns named columns into the property arrays that the formulas read, and a column left out
 * counts as zero. The two units below serve several tests, so changing one of their values shifts
 * expectations in more than one place.
 */
import { describe, expect, test } from 'vitest';
import { createPropary, Map2Propary } from './PropUtils';
import { FightFormula } from './FightFormula';
import type { PropertyColumns } from '../../../base/tables';

const attacker: PropertyColumns = {
  damage: 1001,
  godDamage: 50,
  buffAdd: 2000,
  effectAdd: 1000,
  criticalHurt: 5000,
  burn: 5000,
};
/**
 * A fifth of phyDefence counts: 1001 - 0.2 x 500 leaves the base of 901 used in the sums below.
 * The buff term is 1 + 0.2 - 0.1 = 1.1.
 */
const defender: PropertyColumns = {
  phyDefence: 500,
  godPhyDefence: 20,
  buffDel: 1000,
  vsCriticalHurt: 2000,
  vsBurn: 1000,
  vsBleed: 15000,
};

describe('a hit', () => {
  // `hit` is the injury, then the cure. The cure reads nothing from the target, so it stays whole
  // where a limit changes the injury. Against 1000 defence, 100 - 200 is negative and a fifth of
  // the damage, 20, counts instead.
  test.each([
    // 1.2 x 901 x 1.1 x 1.1 = 1308.3, and 30 god damage; cure 1.2 x 1001 x 1.2 x 1.1 = 1585.6, and 50
    { what: 'plain', atk: attacker, def: defender, coef: 12000, crit: 0, hit: [1338, 1635] },
    // 1308 x 1.3 = 1700.4; 1585 x 1.5 = 2377.5
    { what: 'critical', atk: attacker, def: defender, coef: 12000, crit: 1, hit: [1730, 2427] },
    {
      what: 'critical, fully resisted',
      atk: attacker,
      def: { ...defender, vsCriticalHurt: 9000 },
      coef: 12000,
      crit: 1,
      hit: [1338, 2427],
    },
    {
      what: 'a fifth of the damage at least',
      atk: { damage: 100 },
      def: { phyDefence: 1000 },
      coef: 10000,
      crit: 0,
      hit: [20, 100],
    },
    {
      what: 'above a fifth',
      atk: { damage: 100 },
      def: { phyDefence: 300 },
      coef: 10000,
      crit: 0,
      hit: [40, 100],
    },
    { what: '10 at least', atk: { damage: 5 }, def: {}, coef: 10000, crit: 0, hit: [10, 5] },
    {
      what: 'halved at most by each resistance',
      atk: { damage: 1000 },
      def: { buffDel: 30000, effectDel: 9000 },
      coef: 10000,
      crit: 0,
      hit: [250, 1000],
    },
    {
      what: 'god damage never heals',
      atk: { damage: 100, godDamage: 5 },
      def: { godPhyDefence: 9 },
      coef: 10000,
      crit: 0,
      hit: [100, 105],
    },
  ])('hurts and cures by the formula: $what', ({ atk, def, coef, crit, hit }) => {
    const { injure, cure } = FightFormula.CalcInjureAndCure(Map2Propary(atk), Map2Propary(def), {
      skill_coef: coef,
      is_crit: crit,
    });
    expect([injure, cure]).toEqual(hit);
  });

  test('adds damage for burning and bleeding', () => {
    const [atk, def] = [Map2Propary(attacker), Map2Propary(defender)];
    expect(FightFormula.CalcBurnInjure(atk, def, 5000, 1)).toBe(763); // 545.1 x 1.4
    expect(FightFormula.CalcBurnInjure(atk, def, 5000, 2)).toBe(1526);
    // This term has no lower limit, unlike those for buffs and effects: 1 + 0 - 1.5 = -0.5.
    // Rounding down then takes -272.6 to -273.
    expect(FightFormula.CalcBleedInjure(atk, def, 5000, 1)).toBe(-273); // 545.1 x -0.5
    expect(FightFormula.CalcBleedInjure(atk, createPropary(), 10000, 1)).toBe(1321); // 1001 x 1.2 x 1.1
  });
});

describe('chances', () => {
  // Each row is critical, vsCritical and the chance. For 3000 against 1000 the weighted sum is 1 +
  // 3000 + 3 x 1000 = 6001, below 10000, so the difference counts: 20. Chances round up, so a tiny
  // floating-point excess costs a whole per cent.
  test.each([
    [0, 9999, 0],
    [100, 100, 0],
    [3000, 1000, 20],
    [5000, 0, 50],
    [5000, 5000, 25], // 5000 / 20001
    [10000, 0, 100],
    [20000, 0, 100],
    // 100 x 0.07 lies just above 7
    [700, 0, 8],
    [1400, 0, 15],
    [2800, 0, 29],
    [2900, 0, 29],
    [5500, 0, 56],
    [5600, 0, 57],
  ])('for a critical hit with %i against %i are %i per cent', (critical, vsCritical, rate) => {
    expect(FightFormula.CalcCritRate(critical, vsCritical)).toBe(rate);
  });

  // The counter value weighs 6 here, not 3: 3000 / 21001 is 14.3 per cent, rounded up to 15.
  test.each([
    [1000, 0, 10],
    [1000, 500, 5],
    [3000, 3000, 15], // 3000 / 21001
  ])('to dodge or block with %i against %i are %i per cent', (own, counter, rate) => {
    // The counter value goes first, the reverse of CalcCritRate.
    expect(FightFormula.CalcDodgeRate(counter, own)).toBe(rate);
    expect(FightFormula.CalcBlockRate(counter, own)).toBe(rate);
  });
});
