/*
 * Checks the battle helpers exported through `DuelDefine`: battle modes, field positions, grid
 * cells, skill lists, unit order and property arithmetic. Tests that need configuration first fill
 * small tables with `useTables`, and the helpers then read those. Fighters are plain objects that
 * have only the members the tested functions use, cast to `DuelHeroData`. The grid tests also
 * touch the module-wide pool of the battle on screen, so the order of filling and clearing matters
 * there.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import type { DuelHeroData } from '../unit/DuelHeroData';
import {
  addDuelGridsObjPool,
  BattleMode,
  BattleStyle,
  clearDuelGridsObjPool,
  compareAtkHeroPos,
  compareDefHeroPos,
  compareHeroByClass,
  createDuelPools,
  deleteDuelGridsObjPool,
  Duelclone,
  DuelGridsObjPool,
  DuelType,
  getHeroAllSkillAry,
  getHeroSkillRes,
  getHeroSortPos,
  getIsRevive,
  getNextIsRevive,
  getPosByDueldx,
  getPosBySxIdx,
  getPosBySxIdxPVP,
  getSummonBaseProperty,
  HandlerFunc,
  HeroProperty,
  initDuelGridsObjPool,
  isPveUsePet,
  isPvpByType,
  ScreenDuelPools,
  setProperty,
  setSXProByLv,
} from './DuelDefine';
import type { DuelReport } from './DuelReport';
import type { HeroRow, Point } from './rows';
import { useTables } from './testing';

const { atkDuel, defDuel } = DuelType;

test('only five battle types are fought in real time, and use pets', () => {
  // A numeric enum also maps its numbers back to names, so the filter keeps just the numbers.
  // 12345 belongs to no battle type and must count as PvP.
  const types = [...Object.values(BattleStyle).filter((type) => typeof type === 'number'), 12345];
  const pve = types.filter((type) => isPvpByType(type) === BattleMode.pve);
  expect(pve).toEqual([3, 30, 60, 101, 113]);
  expect(types.filter(isPveUsePet)).toEqual(pve);
});

describe('field positions', () => {
  // `data` is indexed by grade: grade 2 has six spots, grade 3 has one, the others none. The `y`
  // value differs in each row and table, so an expected position shows where it was read.
  const row = (id: number, y: number) => {
    const spots: Point[] = [-10, -20, -30, -40, -50, -60].map((x) => [x, y]);
    return { id, data: [[], [], spots, [[-5, y] as Point], []] };
  };
  beforeEach(() =>
    useTables({
      DuelOther: [{ id: 1, dScaleChangeHeroNums: [2, 10, 20] }],
      MAP_HEROLESS: [row(0, 0), row(1, 1)],
      MAP_HEROMORE: [row(0, 100), row(1, 101)],
      MapHeroSx: [row(0, 200), row(1, 201)],
      MAP_INFOMATION: [
        {
          id: 1,
          atkPos: [[-1, 1]],
          defPos: [
            [9, 9],
            [8, 8],
          ],
        },
      ],
    }),
  );

  // In hero id 5002 the family is 5 and the grade 2. Family 5 is second in the line-up [4, 5],
  // which gives row 1 and so y = 1. Past the end, a draw picks among the six spots: 0.2048 × 6 is
  // 1.23, so index 1 (x = -20); 0.4904 × 6 is 2.94, so index 2 (x = -30).
  test.each([
    { what: 'the spot of the index', args: [5002, 2, atkDuel], pos: [-30, 1] },
    { what: 'mirrored for the defender', args: [5002, 2, defDuel], pos: [30, 1] },
    { what: 'a family outside the line-up', args: [6002, 0, atkDuel], pos: [] },
    { what: 'grade 1', args: [5001, 0, atkDuel], pos: [] },
    { what: 'a grade without spots', args: [5004, 0, atkDuel], pos: [] },
    // the first draw of seed 50 is 0.2048 of the range, of seed 7 it is 0.4904
    { what: 'past the end, drawn', args: [5002, 6, atkDuel], pos: [-20, 1] },
    { what: 'past the end, drawn with a seed', args: [5002, 6, atkDuel, 0, 7], pos: [-30, 1] },
    { what: 'past the end of one spot', args: [5003, 1, atkDuel], pos: [-5, 1] },
    { what: 'as many units as a limit', args: [5002, 0, atkDuel, 10], pos: [-10, 1] },
    { what: 'more units than a limit', args: [5002, 0, atkDuel, 11], pos: [-10, 101] },
  ])('follow the index, side and number of units: $what', ({ args, pos }) => {
    // Shorter cases leave `unitNum` and `seed` undefined, so the function's own defaults apply.
    const [heroId, index, side, unitNum, seed] = args;
    expect(getPosByDueldx([4, 5], heroId, index, side, unitNum, seed)).toEqual(pos);
  });

  test('differ for units of the board and of PvP', () => {
    // Index 6 is past the six spots, so the default draw picks x = -20, mirrored to 20 for the
    // defender. The PvP index below counts from 1, and a number without a spot gives an empty
    // position.
    expect(getPosBySxIdx([4, 5], 5002, 6, defDuel)).toEqual([20, 201]);
    expect(getPosBySxIdxPVP(1, atkDuel)).toEqual([-1, 1]);
    expect(getPosBySxIdxPVP(2, defDuel)).toEqual([8, 8]);
    expect(getPosBySxIdxPVP(2, atkDuel)).toEqual([]);
  });
});

test('heroes line up by the positions of their families, and assists only fill up to three', () => {
  // The positions of families 1 to 5 are 8, 7, 6, 1 and 4, so sorting upwards gives 4, 5, 3, 2, 1.
  useTables({
    Hero: [1, 2, 3, 4, 5].map((familyId) => ({ familyId, position: familyId === 4 ? 1 : 9 - familyId })),
  });
  const side = (families: number[]) => ({
    heroProperty: Object.fromEntries(families.map((_, i) => [i + 1, []])),
    heroData: Object.fromEntries(families.map((family, i) => [i + 1, { family, skill: [] }])),
    assistInfomation: [[5002, 0, 1, 4] as [number, unknown, number, number]],
  });
  const report: DuelReport = {
    battleType: 3,
    randomSeed: [1],
    atkData: side([1, 2, 4, 5]),
    defData: side([1, 2, 4, 5]),
  };
  // Both sides carry the same assist entry, but only the attacker loses family 5, because three
  // other heroes already stand there. With one other hero, as in the last case, family 5 stays.
  expect(getHeroSortPos(report, atkDuel)).toEqual([4, 2, 1]);
  expect(getHeroSortPos(report, defDuel)).toEqual([4, 5, 2, 1]);
  report.atkData = side([1, 5]);
  expect(getHeroSortPos(report, atkDuel)).toEqual([5, 1]);
});

describe('the cells of the field', () => {
  // Units made with the same `eid` and side are different objects that count as the same unit when
  // one is removed. `cleared` counts how often the pool functions told a unit to drop its grid
  // data.
  const unitOf = (pools = createDuelPools(), eid = 1, side = atkDuel) => {
    const unit = {
      _pools: pools,
      _eid: eid,
      _duelType: side,
      cleared: 0,
      clearGridInfo: () => unit.cleared++,
    };
    return unit as unknown as DuelHeroData & { cleared: number };
  };

  test('skip the entry that moves up when a unit is removed', () => {
    const pools = createDuelPools();
    initDuelGridsObjPool(pools);
    const [first, copy, other, late] = [
      unitOf(pools),
      unitOf(pools),
      unitOf(pools, 1, defDuel),
      unitOf(pools),
    ];
    for (const unit of [first, copy, other, late]) addDuelGridsObjPool(11, 3, unit);
    // Removing `first` at index 0 moves `copy` into its place, and the walk goes on at index 1,
    // past it. `other` is on the other side and stays; `late` matches and goes.
    deleteDuelGridsObjPool(11, 3, first);
    expect(pools.grids[3][11]).toEqual([copy, other]);
    expect([first, copy, other, late].map((unit) => unit.cleared)).toEqual([1, 0, 0, 1]);
  });

  test('ignore places outside the field, and a field that does not exist', () => {
    const pools = createDuelPools();
    const unit = unitOf(pools);
    // The pool has no rows before `initDuelGridsObjPool`, so even the valid cell 0, 0 takes
    // nothing.
    addDuelGridsObjPool(0, 0, unit);
    initDuelGridsObjPool(pools);
    for (const [x, y] of [
      [12, 0],
      [0, 4],
      [-1, 0],
      [0, -1],
    ]) {
      addDuelGridsObjPool(x, y, unit);
      deleteDuelGridsObjPool(x, y, unit);
    }
    expect(pools.grids.flat(2)).toEqual([]);
    expect(pools.grids.map((row) => row.length)).toEqual([12, 12, 12, 12]);
  });

  // Without an argument the pool functions work on the screen's pools, while `addDuelGridsObjPool`
  // takes the pools from the unit. Clearing the second battle must therefore leave `shown` in its
  // cell.
  test('of a second battle are separate from those of the battle on screen', () => {
    initDuelGridsObjPool();
    const shown = unitOf(ScreenDuelPools);
    addDuelGridsObjPool(2, 1, shown);
    const pools = createDuelPools();
    initDuelGridsObjPool(pools);
    clearDuelGridsObjPool(pools);
    expect(DuelGridsObjPool[1][2]).toEqual([shown]);
    clearDuelGridsObjPool();
    expect(DuelGridsObjPool).toEqual([]);
    expect(shown.cleared).toBe(1);
  });
});

describe('skills', () => {
  const REVIVE = 3005;
  // Skills 3 and 4 belong to PvE, 5 and 6 to PvP, and the 0 is an empty slot. Skill 6 has no row,
  // so its image comes out as an empty string.
  const hero = { normalAttack: 1, pAttack: 2, skill1: [3, 4], skill2: [], skill4: [5, 0], skill8: [6] };
  beforeEach(() =>
    useTables({
      SKILL_RAW: [
        { a: 1, e: 100 },
        { a: 2, e: 200 },
        { a: 3, e: 300, k: [7, 1] },
        { a: 4, e: 100, k: [] },
        { a: 5, e: 500, l3: REVIVE },
        { a: 7, e: 700, l4: REVIVE },
      ],
    }),
  );

  test('of a hero come with their images, for each kind of battle', () => {
    expect(getHeroAllSkillAry(hero as unknown as HeroRow, BattleStyle.defalut)).toEqual([
      [100, 200, 300, 100],
      [1, 2, 3, 4],
    ]);
    expect(getHeroAllSkillAry(hero as unknown as HeroRow, BattleStyle.arena)[1]).toEqual([1, 2, 5, 6]);
    expect(getHeroAllSkillAry(hero as unknown as HeroRow)).toEqual([
      [100, 200, 300, 100, 700, 500, ''],
      [1, 2, 3, 4, 7, 5, 6],
    ]);
    // The -1 is dropped and the given order is kept. In the arena the image of `pAttack`, 200,
    // comes first.
    expect(getHeroSkillRes([4, -1, 3], hero as unknown as HeroRow, BattleStyle.defalut)).toEqual([100, 300]);
    expect(getHeroSkillRes([4, -1, 3], hero as unknown as HeroRow, BattleStyle.arena)).toEqual([
      200, 100, 300,
    ]);
  });

  // The row of skill 7 holds the same number as that of skill 5, but in another field, and doesn't
  // count here.
  test.each([
    { skills: [], any: false, next: false },
    { skills: [1, 7], any: false, next: false },
    { skills: [5, 1], any: true, next: true },
    { skills: [5, 1, 5], any: true, next: false },
  ])('that revive are found among the queued events $skills', ({ skills, any, next }) => {
    const events = skills.map((skillId) => ({ skillId }));
    expect(getIsRevive(events)).toBe(any);
    expect(getNextIsRevive(events)).toBe(next);
  });
});

test('units are compared by their place on the screen and by their grade', () => {
  const unit = (_heroId: number, y?: number) =>
    ({
      _heroId,
      _unitid: _heroId % 10,
      getViewPos: () => (y === undefined ? undefined : [0, y]),
    }) as unknown as DuelHeroData;
  const units = [unit(3002, 5), unit(2003, 70), unit(4003, 70), unit(1002, 5)];
  // Two units share y = 70 and two share y = 5; the comparison is strict, so the first of each
  // pair wins. `hidden` counts as y = 10000: it wins the first search and loses the second even
  // when it leads the list.
  expect(compareAtkHeroPos(units)).toBe(units[1]);
  expect(compareDefHeroPos(units)).toBe(units[0]);
  const hidden = unit(9002);
  expect(compareAtkHeroPos([...units, hidden])).toBe(hidden);
  expect(compareDefHeroPos([hidden, ...units])).toBe(units[0]);
  // The grade outweighs the id: 4003 scores 30004003, 3002 only 20003002. The sort reorders
  // `units` itself, so it has to come after the checks by index.
  expect(compareHeroByClass(units).map(({ _heroId }) => _heroId)).toEqual([4003, 2003, 3002, 1002]);
});

test('a summoned unit takes the given properties of its key, else those of its hero row', () => {
  useTables({ Hero: [{ familyId: 4, hp: 7, damage: 8, attackRange: 60, block: 9 }] });
  const known = [0, 1, 2];
  // `toBe` demands the very array of the report, not a copy. Key 3 has no entry, so the hero's row
  // is used, with `attackRange` (13) at index 12 and zeros for missing fields.
  expect(getSummonBaseProperty(4, 2, { 2: known })).toBe(known);
  expect(getSummonBaseProperty(4, 3, { 2: known })).toEqual([
    7, 8, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 60, 0, 0, 0, 0, 0, 9,
  ]);
});

test('setSXProByLv adds one per cent per level', () => {
  expect(setSXProByLv(3, 1000, 100)).toEqual([1030, 103]);
  expect(setSXProByLv(0, 1000, 100)).toEqual([1000, 100]);
});

test('setProperty raises damage and critical by value and rate, and shortens the attack interval', () => {
  const names = { damage: 110, attackSpace: 30, critical: 10 };
  // The base damage differs from the current one to show which of them the rate uses: 110 + 100 ×
  // 0.2 + 5 = 135. The interval is divided, 30 / 2 = 15, and its addend ignored; critical is 10 ×
  // 2 + 5 = 25.
  const owner = { value: { ...names }, base: { ...names, damage: 100 } } as Parameters<typeof setProperty>[0];
  setProperty(owner, [HeroProperty.damage, 5, 12000]);
  setProperty(owner, [HeroProperty.attackSpace, 5, 20000]);
  setProperty(owner, [HeroProperty.critical, 5, 20000]);
  expect(owner.value).toEqual({ damage: 135, attackSpace: 15, critical: 25 });
});

test('copies made by Duelclone share nothing with the original', () => {
  const report = { list: [[1, 2], [{ a: null }]], name: 'x', on: true };
  const copy = Duelclone(report);
  expect(copy).toEqual(report);
  // The change is made two levels down, where a shallow copy would still share the inner list.
  copy.list[0][0] = 9;
  expect(report.list[0][0]).toBe(1);
});

test('HandlerFunc passes the value of a call after the bound arguments', () => {
  const receiver = { seen: [] as unknown[] };
  // An ordinary function is needed here, since an arrow function would ignore the receiver passed
  // through `call`.
  const note = function (this: typeof receiver, argument: unknown) {
    this.seen.push(argument);
  };
  // `concat` spreads a list, so [1] and [2, 3] become [1, 2, 3], while a single value is appended
  // as it is.
  HandlerFunc(receiver, note, [1])([2, 3]);
  HandlerFunc(receiver, note, [1])('x');
  HandlerFunc(receiver, note)('y');
  expect(receiver.seen).toEqual([[1, 2, 3], [1, 'x'], 'y']);
});
