/*
 * Checks the property arrays that HeroUtil and MonsterUtil build, and the skills a hero has,
 * against a small set of tables. useTables installs these tables anew before each test, and the
 * expected numbers follow from their rows. Most arrays are compared through `shown`, which drops
 * zeros, so a property absent from an expectation has to be zero.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import type { PropertyColumns } from '../../../base/tables';
import { PKey } from '../../../base/PKey';
import { useTables } from '../defs/testing';
import { HeroUtil } from './HeroUtil';
import { MonsterUtil } from './MonsterUtil';
import { Map2Propary, Propary2Ary, Propary2Map } from './PropUtils';

const FAMILY = 3;

/** The values of an array by name, without its zeros. */
const shown = (ary: number[]) =>
  Object.fromEntries(Propary2Ary(ary).map(([key, value]) => [PKey[key], value]));

// One family with few rows. The seven damage rows of HeroAttr hold the star they belong to (10,
// 20, 30, 40, 45, 50, 60), so a result tells which row was used.
beforeEach(() =>
  useTables({
    Hero: [
      {
        familyId: FAMILY,
        initial_attribute: 1,
        grow_attribute: 5,
        country: 2,
        atkType: 3,
        damage: 0.5,
        skill1: [101, 102],
        skill2: [201],
        skill3: [301],
        skill4: [401, 402],
        skill8: [801],
      },
    ],
    HeroAttr: [
      {
        id: 5,
        damage: [[10], [20], [30], [40], [45], [50], [60]],
        phyDefence: [[1, 2]],
        maxHp: [[100, 200]],
      },
    ],
    OtherAttr: [
      { id: 1, damage: 100, maxHp: 1000, hp: 5, attackRange: 90 },
      { id: 2, damage: 300, addDamage: 1000, attackRange: 0 },
    ],
    EquipAttr: [{ id: 11, damage: 10 }],
    Equip: [{ id: 7, attr: 11, type: 2 }],
    collegeCourse: [{ id: 1, attr: [12], level: 5, maxLevelAttr: [] }],
    collegeAttr: [{ id: 12, weaponDamage: 5000, damage: 1 }],
    HeroSkill: [
      { heroLevel: 1, getSkill: 4, skillLv: 1 },
      { heroLevel: 10, getSkill: 1, skillLv: 1 },
      { heroLevel: 20, getSkill: 1, skillLv: 2 },
      { heroLevel: 30, getSkill: 2, skillLv: 2 },
    ],
    HeroSkill2: [
      { heroStar: 40, gradeId: 0, getSkill: 3, skillLv: 1 },
      { heroStar: 50, gradeId: 2, getSkill: 4, skillLv: 2 },
      { heroStar: 60, gradeId: 0, getSkill: 8, skillLv: 1 },
    ],
  }),
);

describe('a hero', () => {
  // A star between two rows takes the lower one, so 55 uses 50. Stars below the first row use the
  // first, and those above the last use the last.
  test.each([
    [10, 10],
    [15, 10],
    [20, 20],
    [40, 40],
    [45, 45],
    [50, 50],
    [55, 50],
    [65, 60],
    [5, 10],
  ])('of star %i grows by the row of star %i', (star, row) => {
    expect(HeroUtil.calcHeroStarLvProp(FAMILY, star, 1)[PKey.damage]).toBe(row);
    // The row has no entry for level 99, which gives 0 instead of failing.
    expect(HeroUtil.calcHeroStarLvProp(FAMILY, star, 99)[PKey.damage]).toBe(0);
  });

  // hp follows maxHp, not the 5 in the table. Damage is 100 from the attribute row plus 0.5 from
  // the hero row, rounded up to 101.
  test('with nothing but a family has the base values, rounded up', () => {
    expect(shown(HeroUtil.makeHeroProperty({ id: FAMILY }))).toEqual({
      hp: 1000,
      damage: 101,
      maxHp: 1000,
      attackRange: 90,
    });
  });

  // Repeated halo entries add up (3 + 4), while of two pills for one property the later counts (5,
  // not 1000). The course doubles the weapon's 10. Area masks 2 and 576 apply, the latter
  // containing the 512 of aoeType, but mask 1 does not. The halo's addDamage is used up by the
  // 1.2, so only the 100 from lvadd remains, and it raises nothing.
  test('adds its bonuses before the percentages, and the extra level bonus after them', () => {
    const ary = HeroUtil.makeHeroProperty({
      id: FAMILY,
      lv: 1,
      star: 10,
      eqs: [7, 0],
      eqcs: [{ id: 1, lv: 2 }],
      halo: [
        [PKey.damage, 3],
        [PKey.damage, 4],
        [PKey.addDamage, 2000],
      ],
      bt: Map2Propary({ damage: 30 }),
      pills: [
        [PKey.damage, 1000],
        [PKey.damage, 5],
      ],
      aoe: {
        2: Map2Propary({ damage: 40 }),
        1: Map2Propary({ damage: 7000 }),
        576: Map2Propary({ damage: 50 }),
      },
      aoeType: 512,
      lvadd: [
        [PKey.damage, 11],
        [PKey.addDamage, 100],
      ],
    });
    // 100.5 base, 10 growth, 10 x 2 equipment, 7 halo, 30 pets, 2 courses, 5 pills, 90 area: 264.5 x 1.2 + 11
    expect(shown(ary)).toEqual({
      hp: 1100,
      damage: 329,
      maxHp: 1100,
      phyDefence: 1,
      attackRange: 90,
      weaponDamage: 10000,
      addDamage: 100,
    });
  });

  // The bonus is in ten-thousandths: 5000 makes 100.5 x 1.5 = 150.75, rounded up to 151. Below
  // -10000 the values stay at zero and do not turn negative.
  test.each([
    [5000, { hp: 1500, damage: 151, maxHp: 1500, attackRange: 135 }],
    [-10000, {}],
    [-20000, {}],
  ])('with an overall bonus of %i has all values scaled', (eff, values) => {
    expect(shown(HeroUtil.makeHeroProperty({ id: FAMILY, eff }))).toEqual(values);
  });

  // Each grade above the first multiplies maxHp by 2.8 and damage by 1.4, takes a tenth off the
  // speed and adds half the range. Grade 3 has 100.5 x 7.84 = 787.9, rounded up to 788.
  test.each([
    { grade: 1, maxHp: 101, damage: 11, moveSpd: 100, attackRange: 60 },
    { grade: 2, maxHp: 282, damage: 15, moveSpd: 91, attackRange: 90 }, // 1.1 - 0.2 lies just above 0.9
    { grade: 3, maxHp: 788, damage: 21, moveSpd: 80, attackRange: 120 },
    { grade: 5, maxHp: 6178, damage: 41, moveSpd: 61, attackRange: 180 },
  ])('of grade $grade has its own strength, speed and range on the field', ({ grade, ...values }) => {
    const ary = Map2Propary({
      hp: 1,
      maxHp: 100.5,
      damage: 10.5,
      phyDefence: 10.5,
      moveSpd: 100,
      attackRange: 60,
    });
    // The array passed in is changed and returned, not copied.
    expect(HeroUtil.getHeroJieProperty(grade, ary)).toBe(ary);
    const { hp, phyDefence, ...rest } = Propary2Map(ary);
    expect(rest).toMatchObject(values);
    // hp is set to the new maxHp, and phyDefence, which starts equal to damage, grows by the same
    // factor.
    expect([hp, phyDefence]).toEqual([values.maxHp, values.damage]);
  });

  // -1 marks a skill the hero lacks. At level 30 the second skill reaches level 2, but its list
  // has one id, so it stays -1. Having `stone`, even empty, adds a sixth PvP place.
  test.each([
    { hero: { lv: 0 }, pve: [-1, -1, -1], pvp: [-1, -1, -1, -1, -1] },
    { hero: { lv: 19 }, pve: [101, -1, -1], pvp: [401, -1, -1, -1, -1] },
    { hero: { lv: 30, star: 40 }, pve: [102, -1, 301], pvp: [401, -1, -1, -1, -1] },
    // the row of star 50 wants a better weapon and keeps the later ones out
    { hero: { lv: 1, star: 60, wq: { gr: 1 } }, pve: [-1, -1, 301], pvp: [401, -1, -1, -1, -1] },
    { hero: { lv: 1, star: 60, wq: { gr: 2 } }, pve: [-1, -1, 301], pvp: [402, -1, -1, -1, 801] },
    { hero: { lv: 1, stone: [] }, pve: [-1, -1, -1], pvp: [401, -1, -1, -1, -1, -1] },
  ])('with $hero has the skills $pve in PvE and $pvp in PvP', ({ hero, pve, pvp }) => {
    expect(HeroUtil.getHeroSkillAry({ id: FAMILY, ...hero }, false)).toEqual(pve);
    expect(HeroUtil.getHeroSkillAry({ id: FAMILY, ...hero }, true)).toEqual(pvp);
  });
});

// Values that row 2 lacks or has as zero, such as maxHp and attackRange, come from row 1. For
// monsters `eff` is a factor, not an addition: 5000 halves damage to 150 and addDamage to 500,
// while maxHp from row 1 stays 1000. Of the two area bonuses only that of mask 32 applies.
test.each<{ options?: object; values: PropertyColumns }>([
  { values: { hp: 1000, damage: 330, maxHp: 1000, attackRange: 90 } },
  { options: { eff: 5000 }, values: { hp: 1000, damage: 158, maxHp: 1000, attackRange: 90 } }, // 150 x 1.05
  {
    options: { aoe: { 32: Map2Propary({ maxHp: 10 }), 64: Map2Propary({ maxHp: 9 }) } },
    values: { hp: 1010, damage: 330, maxHp: 1010, attackRange: 90 },
  },
])('a monster takes the values of its attribute row, with $options', ({ options, values }) => {
  expect(shown(MonsterUtil.getMonsterPropertyByAttrId(FAMILY, 2, options))).toEqual(values);
});
