/*
 * Builds small battles and compares the eids that the target searches return, including their
 * order and repeats. The skill tables are set again before each test, because the skill searches
 * take their range from them. `field` fills the groups and the live lists of both sides: the
 * searches by cell need the groups to know when enough units are found, while the areas filter the
 * lists by position. The normal attack is also checked against a plain walk over the cells in
 * random battles.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { DuelType } from '../defs/DuelEnums';
import { PseudoRandom } from '../defs/PseudoRandom';
import type { Point } from '../defs/rows';
import { useTables } from '../defs/testing';
import type { DuelHeroData } from '../unit/DuelHeroData';
import { DuelHeroGroup } from '../unit/DuelHeroGroup';
import { fieldPools, makeUnit, properties } from '../unit/testing';
import { DuelControl } from './DuelControl';
import {
  getAtkRearSkillArray,
  getCanAtkArray,
  getCanAtkRearArray,
  getLineSkillArray,
  getMaxEnemyObj,
  getMinEnemyObj,
  getObjByPoint,
  getSkillCanAtkArray,
  getSputterCanAtkArray,
  getcircleSkillArray,
  gethorizontalSkillArray,
} from './targets';

const { atkDuel, defDuel } = DuelType;
/** Skills by their range. */
const Skill = { everywhere: 1, near: 2 };

beforeEach(() => {
  // `a` is the id and `g` the range. A range of 9999 is read as unlimited, while 60 reaches one
  // column beyond the unit's own.
  const skills = [
    { a: Skill.everywhere, g: 9999 },
    { a: Skill.near, g: 60 },
  ];
  useTables({ PowerCoef: [{ id: 1 }], SKILL_RAW: skills });
});

/** Places from x and y in turn. */
function at(...xy: number[]): Point[] {
  return Array.from({ length: xy.length / 2 }, (_, i) => [xy[2 * i], xy[2 * i + 1]]);
}

/** A battle with units at these places; a unit's eid is its index. */
function field(attackers: Point[], defenders: Point[], attackRange = 59) {
  const duel = new DuelControl(fieldPools());
  const heroProperty = properties({ hp: 1, maxHp: 1, attackRange });
  const side = (duelType: DuelType, places: Point[], groups: DuelHeroGroup[]): DuelHeroData[] => {
    const units = places.map((pos, eid) => makeUnit(duel.pools, { duelType, eid, pos, heroProperty }));
    const group = new DuelHeroGroup(0, duelType);
    for (const unit of units) group.addHero(unit);
    groups.push(group);
    return units;
  };
  // Eids start at 0 on both sides, so an eid identifies a unit only together with its side.
  const atk = side(atkDuel, attackers, duel._atkDuelHeroGroup);
  const def = side(defDuel, defenders, duel._defDuelHeroGroup);
  // The searches that return or filter a whole side read these lists, not the groups filled above.
  duel.setHeroAry(atk, def);
  return { duel, atk, def };
}

const eids = (units: DuelHeroData[]) => units.map((unit) => unit._eid);

describe('a normal attack', () => {
  /** The search as it is meant to work: cell by cell */
  function walkCells(duel: DuelControl, unit: DuelHeroData): DuelHeroData[] {
    // Columns are 60 wide, so the default range of 59 gives 0 and covers only the unit's own
    // column.
    const reach = Math.floor(unit.getAtkRange() / 60);
    const ahead = unit._duelType === atkDuel ? 1 : -1;
    const cells: DuelHeroData[][] = [];
    for (let columns = 0; columns <= reach; columns++) {
      for (const rows of [0, 1, -1, 2, -2, 3, -3]) {
        // Rows or columns outside the field give an empty cell here, so the walk needs no bounds
        // checks.
        const cell = duel.pools.grids[unit._gridY + rows]?.[unit._gridX + ahead * columns] ?? [];
        if (!cell.some((other) => other._duelType !== unit._duelType)) continue;
        cells[columns] = cell;
        break;
      }
    }
    // `cells` has holes for columns without enemies: `find` skips them, and the last entry is
    // always a filled one.
    const [nearest, farthest] = [cells.find(Boolean), cells.at(-1)];
    // The choice inside a cell uses the tested helpers themselves, so this comparison covers only
    // which cells are picked; the table of cases below covers the choice.
    return nearest && farthest ? [getMinEnemyObj(unit, nearest)!, getMaxEnemyObj(unit, farthest)!] : [];
  }

  it('finds the same targets as a search from cell to cell', () => {
    const random = new PseudoRandom(7, 0, 1000);
    // Scales 0 to 1000 to x from -360 to 360 and y from -720 to 720.
    const places = (count: number) =>
      Array.from({ length: count }, (): Point => [random.next() * 0.72 - 360, random.next() * 1.44 - 720]);
    let found = 0;
    for (let i = 0; i < 300; i++) {
      const { duel, atk, def } = field(places(3), places(5), random.next());
      for (const unit of [...atk, ...def]) {
        const targets = getCanAtkArray(duel, unit, unit._duelType);
        expect(eids(targets)).toEqual(eids(walkCells(duel, unit)));
        found += targets.length;
      }
    }
    // A search finds either nobody or two entries, so this demands over 500 successful searches
    // out of 2400 and keeps empty results from passing unnoticed.
    expect(found).toBeGreaterThan(1000);
  });

  it.each([
    { what: 'the only enemy twice', enemies: at(10, 0), found: [0, 0] },
    { what: 'nobody out of range or behind', enemies: at(70, 0, -70, 0), found: [] },
    { what: 'the first of equals', enemies: at(10, 20, 10, 60), found: [0, 0] },
    { what: 'one on the same spot last', enemies: at(5, 40, 10, 40, 20, 40), found: [1, 2] },
  ])('finds $what', ({ enemies, found }) => {
    const { duel, atk } = field(at(5, 40), enemies);
    // In the last case distances are 0, 5 and 15: the enemy at 0 is replaced by the next one,
    // leaving eid 1 as nearest and 2 as farthest.
    expect(eids(getCanAtkArray(duel, atk[0], atkDuel))).toEqual(found);
  });
});

describe('skills', () => {
  it('strike units in the own row twice, beginning with the nearest column', () => {
    const { duel, atk } = field(at(1, 0), at(200, 0, 2, 0, 3, 0));
    // Eids 1 and 2 share the unit's cell, which is searched twice. The third place goes to eid 1
    // again before the column of eid 0 is reached.
    expect(eids(getSkillCanAtkArray(duel, atk[0], Skill.everywhere, 3))).toEqual([1, 2, 1]);
    expect(eids(getSkillCanAtkArray(duel, atk[0], Skill.near, 2))).toEqual([1, 2]);
  });

  it('reach the rear from the farthest column, own row first, then above, then below', () => {
    const { duel, atk } = field(at(1, -360), at(2, -360, 350, -720, 350, 0, 350, -100, -100, 0));
    // The rear search takes its range from the unit's current skill, not from a parameter.
    atk[0]._skillId = Skill.everywhere;
    // Eid 4 stands behind the attacker and is never found, so the search runs through all columns
    // down to the unit's own.
    expect(eids(getCanAtkRearArray(duel, atk[0], atkDuel, 9))).toEqual([3, 2, 1, 0]);
    expect(eids(getAtkRearSkillArray(duel, atk[0], atk[0], 1))).toEqual([3]);
    // 999 returns the live list itself, hence `toBe`; it includes eid 4 behind the unit.
    expect(getAtkRearSkillArray(duel, atk[0], atk[0], 999)).toBe(duel._defDuelHeroAry);
  });

  it('splash on units around the struck one, not on itself', () => {
    const { duel, def } = field(at(0, 0), at(1, 0, 70, 0, 2, 0, -50, 0, 3, 400));
    // Range 60 covers only the struck unit's column, with one row above and below: eid 2 shares
    // its cell, eid 4 is a row up.
    expect(eids(getSputterCanAtkArray(duel, def[0], Skill.near, 9))).toEqual([2, 4]);
    // The next step outward adds eid 3 on the left before eid 1 on the right.
    expect(eids(getSputterCanAtkArray(duel, def[0], Skill.everywhere, 4))).toEqual([2, 4, 3, 1]);
  });
});

describe('areas', () => {
  const enemies = at(100, 0, 100, 30, 130, 40, 150, 900);

  it('hold the units in a strip or a circle around the target', () => {
    const { duel, atk, def } = field(at(0, 0), enemies);
    expect(eids(gethorizontalSkillArray(duel, atk[0], def[0], 50))).toEqual([0, 1, 2, 3]);
    // The strip runs from x 51 to 149 and drops eid 3 at 150; with 50 the edge itself still
    // counts, even at y 900.
    expect(eids(gethorizontalSkillArray(duel, atk[0], def[0], 49))).toEqual([0, 1, 2]);
    expect(eids(getcircleSkillArray(duel, atk[0], def[0], 50))).toEqual([0, 1, 2]);
    // Eid 2 is 30 across and 40 up from the target, exactly 50 away, so it drops out at 49.
    expect(eids(getcircleSkillArray(duel, atk[0], def[0], 49))).toEqual([0, 1]);
  });

  // the first two rectangles as x from, x to, y from, y to
  it.each<[DuelType, Point, number, number[], number[]]>([
    [atkDuel, [200, 100], 4, [200, 300, 100, 200], [100, 200, 0, 100]],
    [atkDuel, [250, 100], 3, [200, 300, 100, 200], [150, 250, 0, 100]],
    [atkDuel, [350, 100], 3, [200, 300, 200, 300], [250, 350, 100, 200]],
    [atkDuel, [500, 100], 6, [200, 300, 200, 300], [300, 400, 150, 250]],
    [defDuel, [500, 300], 6, [300, 400, 200, 300], [400, 500, 250, 350]],
    [defDuel, [350, 300], 12, [300, 400, 200, 300], [350, 450, 300, 400]],
    [defDuel, [250, 300], 12, [300, 400, 100, 200], [250, 350, 200, 300]],
    [defDuel, [100, 300], 4, [300, 400, 100, 200], [200, 300, 150, 250]],
    [atkDuel, [400, 200], 1, [300, 720, 150, 250], []],
    [defDuel, [200, 200], 1, [0, 300, 150, 250], []],
  ])('form a band for side %i from [300, 200] through %j', (duelType, pos, count, first, second) => {
    const duel = new DuelControl();
    const unit = makeUnit(duel.pools, { duelType, pos: [300, 200] });
    const [side, xs, ys] = getLineSkillArray(duel, unit, makeUnit(duel.pools, { pos }), 100);
    // For the target [500, 100] the slope is -2 and the band runs 720 - 300 = 420 along x:
    // ceil(4.2) + 1 = 6 rectangles. `1 - duelType` is the other side.
    expect([side, xs.length, ys.length]).toEqual([1 - duelType, count, count]);
    expect([...xs[0], ...ys[0]]).toEqual(first);
    // On a level line there is a single rectangle up to the field's edge, so the second one is
    // empty.
    expect([...(xs[1] ?? []), ...(ys[1] ?? [])]).toEqual(second);
  });

  it('strike each unit in a band once, and nobody with a band of no width', () => {
    const { duel, atk, def } = field(at(0, 0), enemies);
    const [side, xs, ys] = getLineSkillArray(duel, atk[0], def[0], 60);
    // The level band spans y from -30 to 30, edges included, so eid 1 at 30 is struck. Doubled
    // rectangles add nothing, because the units are filtered rather than collected per rectangle.
    expect(eids(getObjByPoint(duel, side, [...xs, ...xs], [...ys, ...ys]))).toEqual([0, 1]);
    expect(getLineSkillArray(duel, atk[0], def[1], 0)).toEqual([defDuel, [], []]);
  });
});
