/*
 * Checks a single battle unit without running a battle: how its starting values follow from its
 * record, and how hp, properties, grid cell, attack timer and skill limits react to calls. Units
 * come from `makeUnit`, and tests about cells pass in their own `fieldPools` to see which list
 * holds the unit. The tables are loaded again before each test, as units read them.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { PKey } from '../../../base/PKey';
import { BattleMode, DuelType } from '../defs/DuelEnums';
import { useTables } from '../defs/testing';
import type { IDuelHeroView } from './IDuelHeroView';
import { fieldPools, makeUnit, properties } from './testing';

beforeEach(() => {
  // Skill 7 may be used twice; a `time` of 0 gives skill 8 no limit.
  useTables({
    PowerCoef: [{ id: 1, A: 1, B: 1, C: 1, D: 1, E: 1, F: 1, G: 1, H: 1, I: 1, X: 1, Y: 1, Z: 1 }],
    Hero: [{ familyId: 1, country: 4 }],
    SKILL_RAW: [
      { a: 7, time: 2 },
      { a: 8, time: 0 },
    ],
  });
});

describe('a new unit', () => {
  it('has full hp and one per cent more strength for each level, and does not change its record', () => {
    const heroProperty = properties({ hp: 1, maxHp: 1000, damage: 100 });
    const unit = makeUnit(undefined, { heroId: 1005, level: 3, heroProperty });
    // Level 3 multiplies by 1.03. The record's hp of 1 is not used: the unit starts with full hp.
    expect([unit.getHp(), unit.getMaxHp(), unit.getAtkNum()]).toEqual([1030, 1030, 103]);
    expect(unit.baseProperty(PKey.maxHp)).toBe(1030);
    expect(heroProperty[PKey.maxHp]).toBe(1000);
    expect([unit._familyId, unit._unitid, unit.country]).toEqual([1, 5, 4]);
    expect(unit._firstFightNum).toBe(unit.getFightNum());
  });

  it('is scaled by grade in PvE only, before its level', () => {
    const record = { heroId: 1002, level: 10, heroProperty: properties({ maxHp: 100, damage: 10 }) };
    // Grade 2 makes 280 of 100 before level 10 adds a tenth; in PvP only the tenth is added.
    // Fractions are not exact, hence `toBeCloseTo`.
    expect(makeUnit(undefined, record, BattleMode.pve).getMaxHp()).toBeCloseTo(280 * 1.1);
    expect(makeUnit(undefined, record, BattleMode.pvp).getMaxHp()).toBeCloseTo(110);
  });

  it('without properties has 0 for each', () => {
    const unit = makeUnit(undefined, { heroProperty: [] });
    // Max hp is 0 here, so the cap turns 50 into 0.
    unit.setHp(50);
    expect([unit.getHp(), unit.property(PKey.speed), unit.updateFightNum()]).toEqual([0, 0, 0]);
  });
});

describe('the grid cell', () => {
  it.each([
    { side: DuelType.atkDuel, pos: [-300, 0], cell: [0, 2] }, // on a column border
    { side: DuelType.defDuel, pos: [-300, 0], cell: [1, 2] },
    { side: DuelType.atkDuel, pos: [-500, -720], cell: [0, 0] },
    { side: DuelType.defDuel, pos: [500, 719], cell: [11, 3] },
  ])('of a unit of side $side at $pos is $cell', ({ side, pos, cell: [x, y] }) => {
    const pools = fieldPools();
    const unit = makeUnit(pools, { duelType: side, pos: [pos[0], pos[1]] });
    expect([unit._gridX, unit._gridY]).toEqual([x, y]);
    // Lists are indexed by row first, then column.
    expect(pools.grids[y][x]).toEqual([unit]);
  });

  it('follows the unit, is in no list outside the field, and stays when the unit is dead', () => {
    const pools = fieldPools();
    const unit = makeUnit(pools, { duelType: DuelType.defDuel, pos: [5, 0] });
    // The tick moves the defender from x 5 to -5 and also moves its entry to the new cell.
    unit.runTick();
    expect(unit.getPos()).toEqual([-5, 0]);
    expect(pools.grids[2][5]).toEqual([unit]);
    unit.setPos([-5, 720]);
    // Rows 0 to 3 end at y 719, so 720 falls into row 4, which has no list.
    unit.updateGridInfo();
    expect(unit._gridY).toBe(4);
    expect(pools.grids.flat(2)).toEqual([]);
    unit.setIsDie(true);
    unit.setPos([-5, 0]);
    unit.updateGridInfo();
    // The position is back inside the field, but a dead unit's cell is no longer updated.
    expect(unit._gridY).toBe(4);
  });
});

describe('the attack timer', () => {
  it.each([
    { space: 30.7, ready: 30 },
    { space: 1, ready: 1 },
    { space: 0.9, ready: -1 },
  ])('with an interval of $space makes the unit ready again after $ready ticks', ({ space, ready }) => {
    const unit = makeUnit(undefined, { heroProperty: properties({ maxHp: 1, attackSpace: space }) });
    // Takes the timer past its first tick, so that the loop measures a full interval from a unit
    // that has just attacked.
    unit.atk_time_tick();
    unit._canAtk = false;
    let ticks = 0;
    // The bound of 100 ends the loop for an interval of 0.9, whose whole part is 0 and which never
    // makes the unit ready; -1 stands for that result.
    while (!unit._canAtk && ticks < 100) {
      unit.atk_time_tick();
      ticks++;
    }
    expect(unit._canAtk ? ticks : -1).toBe(ready);
  });
});

it('a unit can use a skill only as often as its limit allows', () => {
  const unit = makeUnit();
  // The calls run in order and share the unit's counts, so only the third use of skill 7 is
  // refused.
  expect([7, 7, 8, 7, 8].map((id) => unit.setSkillId(id))).toEqual([true, true, true, false, true]);
  expect(unit.getSkillId()).toBe(8);
  expect([unit.isSetSkillId(7), unit.isSetSkillId(8)]).toEqual([false, true]);
});

describe('a unit', () => {
  it('never has more hp than max hp, but may have less than 0', () => {
    const unit = makeUnit();
    unit.setHp(2000);
    expect(unit.getHp()).toBe(1000);
    unit.setHp(-50);
    expect(unit.getHp()).toBe(-50);
  });

  it('shows its wounds on the field from grade 4 on', () => {
    const shown: string[] = [];
    const view = {
      skelPvpChangeSkin: () => shown.push('skin'),
      playInjuredAction: (isHeavy: boolean) => shown.push(isHeavy ? 'heavy' : 'light'),
    } as Partial<IDuelHeroView> as IDuelHeroView;
    for (const heroId of [1003, 1004]) {
      const unit = makeUnit(undefined, { heroId }, BattleMode.pve);
      unit.setIDuelHeroViewInterface(view);
      // From full hp, 0.8 is a light wound and the repeated 0.8 shows nothing. The drop to 0.3
      // changes the skin and then plays the heavy wound, and the rise to 0.5 shows nothing. Grade
      // 3 adds no entries.
      for (const share of [0.8, 0.8, 0.3, 0.5]) unit.setHp(share * unit.getMaxHp());
    }
    expect(shown).toEqual(['light', 'skin', 'heavy']);
  });

  it('scales hp together with max hp', () => {
    const unit = makeUnit();
    unit.setHp(500);
    // The factor 12000 means 1.2 and the 10 is added afterwards: 1000 becomes 1210, and hp goes
    // the same way from 500 to 610.
    unit.setProperty([PKey.maxHp, 10, 12000]);
    expect([unit.getMaxHp(), unit.getHp()]).toEqual([1210, 610]);
  });

  it('stays alive when it loses more max hp than it has hp', () => {
    const unit = makeUnit();
    unit.setHp(500);
    // 500 hp minus 600 would be -100, so hp is held at 1.
    unit.setProperty([PKey.maxHp, -600, 10000]);
    expect(unit.getHp()).toBe(1);
  });

  it('gets back ignored properties only if they were above 0', () => {
    const unit = makeUnit(undefined, { heroProperty: properties({ maxHp: 1, dodge: 30, block: -5 }) });
    // Dodge is ignored twice on purpose: the second call finds 0 and must not replace the
    // remembered 30.
    for (const key of [PKey.dodge, PKey.dodge, PKey.block, PKey.critical]) unit.ignoreProperty(key);
    expect(unit.property(PKey.dodge)).toBe(0);
    unit.revertProperty();
    expect([PKey.dodge, PKey.block, PKey.critical].map((key) => unit.property(key))).toEqual([30, 0, 0]);
  });

  it('goes back to its start when it is reset, and leaves its cell', () => {
    const pools = fieldPools();
    const unit = makeUnit(pools, { pos: [-100, 0] });
    unit.playSkill();
    unit.runTick();
    unit.setHp(1);
    unit._powerBar = 3;
    unit.resetHeroData();
    expect([unit.getHp(), unit._powerBar, unit.getSkillTick(), unit.getPos()]).toEqual([
      1000,
      0,
      false,
      [-100, 0],
    ]);
    // The reset restores the position but does not enter the unit into a cell again.
    expect(pools.grids.flat(2)).toEqual([]);
  });
});
