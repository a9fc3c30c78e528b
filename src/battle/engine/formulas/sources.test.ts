/*
 * Checks the arithmetic of the sources that give a hero its attributes: equipment, stones,
 * weapons, beasts and the beast island. Each group installs its own small tables before every
 * test, because the calculations look their rows up there, and then calls them with the ids of
 * those rows. The arrays that come back are turned into objects keyed by attribute name, so an
 * unexpected attribute fails a test as much as a wrong value. Percentages are in ten-thousandths:
 * 1000 stands for 10 percent.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { EquipType } from '../../../base/Define';
import { PKey } from '../../../base/PKey';
import { useTables } from '../defs/testing';
import { BeastIslandUtil } from './BeastIslandUtil';
import { BeastUtil } from './BeastUtil';
import { EquipUtil } from './EquipUtil';
import { type GroupMap, Propary2Ary } from './PropUtils';
import { StoneUtil } from './StoneUtil';
import { WeaponUtil } from './WeaponUtil';

/**
 * An array with nothing set becomes {}, which is what the cases with missing rows compare against.
 */
const shown = (ary: number[]) =>
  Object.fromEntries(Propary2Ary(ary).map(([key, value]) => [PKey[key], value]));
const shownGroups = (groups: GroupMap) =>
  Object.fromEntries(Object.entries(groups).map(([mask, ary]) => [mask, shown(ary)]));

describe('equipment', () => {
  const courses = [{ id: 1, lv: 3 }];
  beforeEach(() =>
    useTables({
      EquipAttr: [{ id: 1, damage: 100, maxHp: 100, phyDefence: 100 }],
      collegeAttr: [
        {
          id: 2,
          weaponDamage: 100,
          weaponMaxHp: 200,
          helmetDamage: 300,
          helmetPhyDefence: 400,
          bootsMaxHp: 500,
          bootsPhyDefence: 600,
          armorMaxHp: 700,
          armorPhyDefence: 800,
        },
        { id: 3, weaponDamage: 1000 },
      ],
      Equip: [1, 2, 3, 4].map((type) => ({ id: type, type, attr: 1 })),
      collegeCourse: [{ id: 1, attr: [2], level: 4, maxLevelAttr: [3] }],
    }),
  );

  // A course adds its attribute row once per level, here three times. Helmet damage: 300 x 3 =
  // 900, or 9 percent, so 100 becomes 109. The Equip rows use one number as both id and type, so
  // the enum value also picks the piece; 0 has no row and gives nothing.
  test.each([
    [EquipType.Helmet, { damage: 109, maxHp: 100, phyDefence: 112 }],
    [EquipType.Weapon, { damage: 103, maxHp: 106, phyDefence: 100 }],
    [EquipType.Boots, { damage: 100, maxHp: 115, phyDefence: 118 }],
    [EquipType.Clothes, { damage: 100, maxHp: 121, phyDefence: 124 }],
    [0, {}],
  ])('of type %i is raised by its own courses', (type, values) => {
    const piece = EquipUtil.calcEquipProp(type, courses);
    // Rounded because toEqual compares exactly and a percentage can leave a tiny floating-point
    // remainder.
    expect(shown(piece.map(Math.round))).toEqual(values);
  });

  test('adds up its pieces, and a finished course adds its last attribute once', () => {
    // The 0 is an empty place, so two pieces of 100 each are counted.
    expect(shown(EquipUtil.calcEqsProp([1, 0, 3], []))).toEqual({ damage: 200, maxHp: 200, phyDefence: 200 });
    expect(EquipUtil.getEquipCourseProperty(courses)[PKey.weaponDamage]).toBe(300);
    // Level 4 is the last level of the course: 4 x 100 from row 2, plus 1000 once from row 3. At
    // level 3 above, row 3 adds nothing yet.
    expect(EquipUtil.getEquipCourseProperty([{ id: 1, lv: 4 }])[PKey.weaponDamage]).toBe(1400);
  });
});

describe('stones', () => {
  // In every stone the main value is attribute row 1, and the codes 101 and 202 lead through
  // subAttribute to rows 2 and 3.
  const stone = (id: number, lv = 1) => ({ id, lv, ma: 1, sa: [101, 202] });
  beforeEach(() =>
    useTables({
      StoneAttr: [
        { id: 1, damage: 10 },
        { id: 2, damage: 0.1 },
        { id: 3, addDamage: 1000 },
        { id: 4, maxHp: 100 },
      ],
      Stone: [
        { id: 1, star: 1, suitId: 9 },
        { id: 2, star: 2, suitId: 8 },
        { id: 3, star: 1, suitId: 0 },
      ],
      StoneCoefficient: [
        { id: 1, levelCoefficient: [0, 1, 1.5], starCoefficient: [1, 3], subAttribute: [[2], [0, 3]] },
      ],
      StoneSuit: [
        { id: 9, suitAttr2: 4, skill: 99 },
        { id: 8, suitAttr2: 4, skill: 88 },
      ],
      stoneAttribute: [
        { id: 1, stoneLevel: 2, stoneNum: 1, stoneAttribute: [[PKey.phyDefence, 5]] },
        { id: 2, stoneLevel: 1, stoneNum: 2, stoneAttribute: [[PKey.phyDefence, 7]] },
        { id: 3, stoneLevel: 99, stoneNum: 0, stoneAttribute: [[PKey.speed, 1]] },
      ],
    }),
  );

  test('grow by level and star and are rounded up', () => {
    // Only the main value grows: 10 x 1.5 for level 2 x 3 for star 2 = 45. The side values are
    // added as they are, so damage is 45.1, rounded up to 46, and addDamage stays 1000.
    expect(shown(StoneUtil.getStoneTotalProperty(stone(2, 2)))).toEqual({ damage: 46, addDamage: 1000 });
    // The 10 percent works on the value already rounded, 46, and then drops out of the result.
    expect(shown(StoneUtil.calcStonePropPercent(stone(2, 2)))).toEqual({ damage: 51 }); // 50.6
  });

  // Two stones of a set give its attribute and four give its skill; the four do not count as two
  // pairs. Stone 3 has suitId 0, so a pair of it makes no set. A skill of -1 means none, and of
  // two complete sets only one skill is returned.
  test.each([
    { ids: [1, 2, 3, 3], suits: 0, skill: -1 },
    { ids: [1, 1, 1], suits: 1, skill: -1 },
    { ids: [1, 1, 2, 2], suits: 2, skill: -1 },
    { ids: [1, 1, 1, 1], suits: 1, skill: 99 },
    { ids: [1, 1, 1, 1, 2, 2, 2, 2], suits: 2, skill: 88 },
  ])('$ids make $suits suits and the skill $skill', ({ ids, suits, skill }) => {
    expect(StoneUtil.getStoneSuitProperty(ids)[PKey.maxHp]).toBe(100 * suits);
    expect(StoneUtil.getStoneSuitSkill(ids)).toBe(skill);
  });

  // A row counts once at least stoneNum stones have reached stoneLevel. Levels 1 and 2 meet the
  // first two rows, 5 + 7 = 12. The third row needs no stones, yet it gives nothing when the list
  // is empty.
  test.each([
    { levels: [], bonus: {} },
    { levels: [1], bonus: { speed: 1 } },
    { levels: [1, 2], bonus: { phyDefence: 12, speed: 1 } },
  ])('of levels $levels give $bonus', ({ levels, bonus }) => {
    expect(shown(StoneUtil.getStoneLevelProperty(levels.map((lv) => stone(1, lv))))).toEqual(bonus);
  });

  test('apply their percentages only to their own values', () => {
    // (11 + 11) x 1.2, a set and two level bonuses
    expect(shown(StoneUtil.calcStsProp([stone(1), null, stone(1)]))).toEqual({
      damage: 27,
      maxHp: 100,
      phyDefence: 7,
      speed: 1,
    });
  });
});

describe('a weapon', () => {
  beforeEach(() =>
    useTables({
      WeaponAttr: [
        { id: 1, damage: 100, maxHp: 99 },
        { id: 2, damage: 50, addHp: 1000 },
        { id: 3, damage: 1 },
        { id: 4, damage: 10 },
        { id: 5, damage: 100 },
        { id: 6, addHp: 500 },
        { id: 7, speed: 3 },
      ],
      Weapon: [{ id: 1, attr: 1 }],
      WeaponGrade: [{ gradeId: 2, gradeAttribute: 2 }],
      WeaponStrengthen: [
        { id: 1, weaponLvLimit: 10, gradeAttribute: [3, 7] },
        { id: 2, weaponLvLimit: 20, gradeAttribute: [4, 7] },
        { id: 3, weaponLvLimit: 30, gradeAttribute: [5, 7] },
      ],
      WeaponRate: { commonAtt: [[6]], PersonallAtt: [[0, 7]] },
    }),
  );

  // Each entry of the levels follows its own column of gradeAttribute, and each WeaponStrengthen
  // row covers the levels up to its limit. Level 25 therefore adds 610 to the 150 of base and
  // grade. Level 99 stops at the last limit, 30: 10 + 100 + 1000 = 1110, in total 1260.
  test.each([
    { levels: [], values: { damage: 150, maxHp: 109, addHp: 1000 } }, // 99 x 1.1 = 108.9
    { levels: [25], values: { damage: 760, maxHp: 109, addHp: 1000 } }, // 10 x 1 + 10 x 10 + 5 x 100
    { levels: [10, 4], values: { damage: 160, maxHp: 109, addHp: 1000, speed: 12 } },
    { levels: [99], values: { damage: 1260, maxHp: 109, addHp: 1000 } },
  ])('has the right values when strengthened to $levels', ({ levels, values }) => {
    expect(shown(WeaponUtil.getWeaponMProperty(1, 2, levels))).toEqual(values);
  });

  test('applies the percentages of its wash codes to all its values', () => {
    const weapon = { id: 1, gr: 2, lvs: [], wa: [201, 1202, 1101, 9999] }; // the last two name nothing
    // The grade's 10 percent has already been applied and rounded up to 109 before the wash code
    // adds its 5 percent, giving 114.45 and so 115. Adding both percentages first would give 99 x
    // 1.15, rounded up to 114.
    expect(shown(WeaponUtil.calcWeaponProp(weapon))).toEqual({ damage: 150, maxHp: 115, speed: 3 }); // 109 x 1.05
    // There is no row for grade 0, so the base values remain unchanged.
    expect(shown(WeaponUtil.calcWeaponProp({ ...weapon, gr: 0, wa: [] }))).toEqual({
      damage: 100,
      maxHp: 99,
    });
  });
});

describe('beasts', () => {
  const equip = (equipId: number, lv: number, star = 0, starPos = 0) => ({ equipId, lv, star, starPos });
  beforeEach(() =>
    useTables({
      Hero: [
        { familyId: 1, country: 4, atkType: 1 },
        { familyId: 2, country: 9, atkType: 9 },
      ],
      BeastsLoftConfig: [
        { id: 3, param: 10 },
        { id: 5, param: 4 },
      ],
      BeastsLoftAttr: [
        { id: 1, damage: 10, maxHp: 3 },
        { id: 2, maxHp: 101 },
        { id: 3, addHp: 500 },
        { id: 4, addHp: 1000 },
        { id: 5, addDamage: 1000 },
      ],
      BeastsLoftEquip: [
        {
          id: 1,
          quality: 3,
          basicAttribute: [1, 1],
          objectiveLevel: [0, 10],
          objective: [1, 2505],
          objectiveAttribute: [2, 2],
        },
        { id: 2, quality: 4, basicAttribute: [], objectiveLevel: [], objective: [], objectiveAttribute: [] },
      ],
      BeastsLoft: [
        {
          id: 1,
          petQuality: 3,
          mainOjective: [2504],
          mainAttribute: [4],
          extraOjective: [1, 2541],
          extraLevel: [1, 5],
          extraAttribute: [3, 2],
        },
        {
          id: 2,
          petQuality: 2,
          mainOjective: [],
          mainAttribute: [],
          extraOjective: [],
          extraLevel: [],
          extraAttribute: [],
        },
      ],
    }),
  );

  // A mask has one bit per group of heroes, and the codes are joined by OR: 73 is 64 for code 1, 1
  // for code 2505 and 8 for code 2508. Code 2504 sets all ten bits, wherever it stands in the
  // list.
  test.each([
    { codes: [], mask: 0 },
    { codes: [2505, 2508, 1], mask: 73 },
    { codes: [2504, 2505], mask: 1023 },
    { codes: [2505, 2504], mask: 1023 },
    { codes: [2541, 7], mask: 256 },
  ])('with the target codes $codes strengthen the heroes of mask $mask', ({ codes, mask }) => {
    expect(BeastUtil.getBinaryType(codes)).toBe(mask);
  });

  test('wear equipment that grows by star and level, and unlocks more values', () => {
    expect(BeastUtil.getEquipGrow(2, 9)).toBe(0.222); // (20 + 2 + 0.2) / 100
    // At level 0 the basic attributes are multiplied by 0, but the first objective is already
    // unlocked. Its code 1 is the group 64, not the group 1.
    expect(shownGroups(BeastUtil.getBeastEquipBaseProperty(equip(1, 0)))).toEqual({
      64: { maxHp: 101 },
      1023: {},
    });
    // The factor is the level times one plus the growth, 10 x 1.222. Row 1 is listed twice as a
    // basic attribute, which makes damage 20 and maxHp 6 before the factor. Level 10 also unlocks
    // the second objective.
    expect(shownGroups(BeastUtil.getBeastEquipBaseProperty(equip(1, 10, 2, 9)))).toEqual({
      1: { maxHp: 101 },
      64: { maxHp: 101 },
      1023: { damage: 244, maxHp: 73 }, // 12.22 x 20 and x 6
    });
  });

  test('raise their own group of heroes and the groups inside it by a percentage', () => {
    // The place with equipId 0 is empty and adds nothing in spite of its level. Beast level 1
    // unlocks only the first extra objective, 5 percent for group 64; the main one gives 10
    // percent to group 1023.
    const groups = BeastUtil.calcBtsProp([
      { beastId: 1, lv: 1, equips: { 5: equip(1, 10), 3: equip(0, 9) } },
    ]);
    expect(shownGroups(groups)).toEqual({
      1: { maxHp: 112 }, // 101 x 1.1 = 111.1
      64: { maxHp: 118 }, // 101 x 1.05 up to 107, x 1.1 up to 118
      1023: { damage: 200, maxHp: 66 },
    });
    // The hero belongs to group 64 through its atkType, and to 1023, so its maxHp is 118 + 66.
    // Group 1 does not include it.
    expect(shown(BeastUtil.calcHeroGetProp(groups, 1))).toEqual({ damage: 200, maxHp: 184 });
    // A hero whose country and atkType match no group gets nothing, not even from 1023.
    expect(shown(BeastUtil.calcHeroGetProp(groups, 2))).toEqual({});
    // Asked by type, only the group with exactly this mask counts; the values of 1023 are not
    // added.
    expect(shown(BeastUtil.calcHeroGetPropByType(groups, 64))).toEqual({ maxHp: 118 });
    expect(shown(BeastUtil.calcHeroGetPropByType(groups, 0))).toEqual({});
  });

  // Level 0 takes away the beast's own power but not that of its equipment, and equipId 0 counts
  // for nothing. One step of quality changes the power by a factor of 1.5, for beasts and
  // equipment alike.
  test.each([
    { beast: { beastId: 1, lv: 0, equips: [equip(1, 5)] }, power: 60000 },
    { beast: { beastId: 1, lv: 1, equips: [] }, power: 150000 },
    { beast: { beastId: 1, lv: 2, equips: [equip(2, 5), equip(0, 1)] }, power: 360000 }, // 270000 + 1.5 x 60000
    { beast: { beastId: 2, lv: 1, equips: [] }, power: 100000 }, // 150000 / 1.5
  ])('have the right power: $beast', ({ beast, power }) => {
    expect(BeastUtil.calcBeastPower(beast)).toBe(power);
    expect(BeastUtil.calcAllBeastsPower([beast, beast])).toBe(2 * power);
  });

  test('add up the attributes of the beast island', () => {
    // An id given twice counts twice: maxHp is 3 + 3 + 101.
    expect(shown(BeastIslandUtil.getAoeAttr([1, 1, 2]))).toEqual({ damage: 20, maxHp: 107 });
  });
});
