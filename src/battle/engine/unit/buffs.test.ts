/*
 * Checks buffs through the methods of a unit: how they stack, which ones are refused, and what is
 * left when they end, are dispelled or are suspended. Each case writes its own table rows with
 * `buff`, which reloads the tables and returns the new id, and hands them out with `give`. The
 * rows are shared by the whole file and emptied before each test, so ids start at 1 again and an
 * id is valid only within its test.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { PKey } from '../../../base/PKey';
import { BuffEffKind as Kind, BuffType } from '../defs/DuelEnums';
import type { BuffRow } from '../defs/rows';
import { useTables } from '../defs/testing';
import type { DuelHeroData } from './DuelHeroData';
import { makeUnit } from './testing';

const rows: Partial<BuffRow>[] = [];

function load(): void {
  // Two skills with different `sk` values, for the buffs that block skills by that value.
  const skills = [
    { a: 11, sk: 1 },
    { a: 12, sk: 2 },
  ];
  useTables({ PowerCoef: [{ id: 1 }], BUFF_DATA: rows, SKILL_RAW: skills });
}

/** Adds a buff to the table and gives its id. */
function buff(effKind1: Kind, effValue1: number[] = [], fields: Partial<BuffRow> = {}): number {
  const buffId = rows.length + 1;
  // The defaults describe a buff that stacks, has no limit per battle and can be dispelled;
  // `fields` comes last and overrides them.
  const row = { type: 1, lastTime1: 5, superimposition: 9, upLimit: -1, disperse: 1, ...fields };
  rows.push({ buffId, effKind1, effValue1, ...row });
  load();
  return buffId;
}

function give(unit: DuelHeroData, buffId: number, giver?: DuelHeroData, ...factors: number[]): void {
  // Factors that are left out arrive as undefined. The second one ends up as the buff's
  // `_coefficient`.
  unit.updateBuffData(buffId, 0, false, giver, factors[0], factors[1]);
}

const ids = (unit: DuelHeroData) => unit._heroBuffArray.map(({ _buffId }) => _buffId);

beforeEach(() => {
  rows.length = 0;
  load();
});

describe('stacking', () => {
  it('adds copies of a buff up to its limit, or refreshes the first one', () => {
    const unit = makeUnit();
    const twice = buff(Kind.beishui, [], { superimposition: 2 });
    const fresh = buff(Kind.hurt, [], { superimposition: -1, type: BuffType.otherDebuff });
    for (let i = 0; i < 3; i++) give(unit, twice);
    give(unit, fresh, undefined, 3, 1.5);
    const [, , last] = unit._heroBuffArray;
    // One tick passes before the refresh, so that it shows what a refresh resets: `_timeIndex`
    // stays at 1, while `_timeIndex2` is 0 and the coefficient changes from 1.5 to 2.
    last.buff_time_tick();
    expect(last._coefficient).toBe(1.5);
    give(unit, fresh, undefined, 3, 2);
    expect(ids(unit)).toEqual([twice, twice, fresh]);
    expect([last._timeIndex, last._timeIndex2, last._coefficient]).toEqual([1, 0, 2]);
  });

  it('counts a buff against the limit of the battle even if the unit refuses it', () => {
    const unit = makeUnit();
    // A `superimposition` of 0 makes the unit refuse each copy, and still the third request
    // exceeds the limit of 2.
    const id = buff(Kind.beishui, [], { upLimit: 2, superimposition: 0 });
    const answers = [1, 2, 3].map(() => {
      const isAllowed = unit.isAddBuff(id);
      give(unit, id);
      return isAllowed;
    });
    expect(answers).toEqual([true, true, false]);
    expect(ids(unit)).toEqual([]);
  });
});

describe('a unit', () => {
  it.each([
    { by: 'death', setUp: (unit: DuelHeroData) => unit.setIsDie(true), kind: Kind.beishui, values: [] },
    {
      by: 'stopped cures',
      // The buff is created inside the function, because the table of cases is built before
      // `beforeEach` runs: a row added at that point would be wiped before the test starts.
      setUp: (unit: DuelHeroData) => give(unit, buff(Kind.stopcure)),
      kind: Kind.cure,
      values: [],
    },
    {
      by: 'immunity to control',
      setUp: (unit: DuelHeroData) => give(unit, buff(Kind.controlimmunity)),
      kind: Kind.pvpControl,
      values: [100, 102],
    },
    ...[Kind.pvpBlood, Kind.pvpFire, Kind.pvpForceSkill, Kind.pvpStopPower].map((kind) => ({
      by: 'immunity to bleeding',
      setUp: (unit: DuelHeroData) => give(unit, buff(Kind.pvpControlimmunity, [Kind.pvpBlood])),
      kind,
      values: [1],
    })),
  ])('refuses buffs of kind $kind because of $by', ({ setUp, kind, values }) => {
    const unit = makeUnit();
    setUp(unit);
    // Taken after the set-up, whose own buff may already be in the list.
    const before = ids(unit);
    give(unit, buff(kind, values));
    expect(ids(unit)).toEqual(before);
  });
});

describe('property buffs', () => {
  it('change any property, and do not restore its exact value when they end', () => {
    const unit = makeUnit();
    unit.setPorperty(PKey.speed, 100);
    // A fixed 50 and a rate of 12000 ten-thousandths: 100 * 1.2 + 50 = 170. Ending divides first
    // and subtracts afterwards, 170 / 1.2 - 50, which is about 91.67 and not 100.
    const id = buff(Kind.property, [PKey.speed, 50, 12000]);
    give(unit, id);
    expect(unit.property(PKey.speed)).toBe(170);
    unit.revertBuffData(id, 0);
    expect(unit.property(PKey.speed)).toBeCloseTo(170 / 1.2 - 50);
  });

  it('with a rate of 0 restore the base value when they end', () => {
    const unit = makeUnit();
    // A rate of 0 cannot be divided out again, so the base value of 100 comes back instead.
    const id = buff(Kind.property, [PKey.damage, 0, 0]);
    give(unit, id);
    expect(unit.getAtkNum()).toBe(0);
    unit.revertBuffData(id, 0);
    expect(unit.getAtkNum()).toBe(100);
  });

  it('lose their effect twice when they end while suspended', () => {
    const unit = makeUnit();
    // The attack goes from 100 to 110. Suspending brings it back to 100, and doing so twice takes
    // nothing more; ending the suspended buff subtracts 10 again, giving 90, and lifting the
    // suspension adds 10, giving 100.
    const id = buff(Kind.property, [PKey.damage, 10, 10000]);
    give(unit, id);
    unit.ignoreBuffData(id);
    unit.ignoreBuffData(id);
    expect(unit.getAtkNum()).toBe(100);
    unit.revertBuffData(id, 0);
    expect(unit.getAtkNum()).toBe(90);
    unit.revertIgnoreBuffData();
    expect(unit.getAtkNum()).toBe(100);
  });
});

describe('a state does not outlast its buff', () => {
  it('that was dispelled while suspended', () => {
    const unit = makeUnit();
    const kinds = [Kind.wudi, Kind.pvpControl, Kind.pvpBlood];
    const buffs = kinds.map((kind) => buff(kind, [100, 102]));
    for (const id of buffs) give(unit, id);
    for (const id of buffs) unit.ignoreBuffData(id);
    unit.clearBuff();
    // Lifting the suspension must not bring back the effects of buffs that were dispelled in the
    // meantime.
    unit.revertIgnoreBuffData();
    const { _isWuDi, _isControl, _isStopCure, _pvpBloodNum } = unit;
    expect([_isWuDi, _isControl, _isStopCure, _pvpBloodNum]).toEqual([false, false, false, 0]);
  });

  it('that controls the unit by other values than usual', () => {
    const unit = makeUnit();
    // The value 101 in a plain control buff would mean basic attacks only, but the PvP kind seizes
    // the unit regardless, so its end must free it by kind and not by value.
    give(unit, buff(Kind.pvpControl, [101]));
    expect(unit._isControl).toBe(true);
    unit.clearBuff();
    expect(unit._isControl).toBe(false);
  });
});

describe('control', () => {
  const full = [100, 102];

  it('lasts as long as one plain control buff is left', () => {
    const unit = makeUnit();
    const first = buff(Kind.control, full);
    const second = buff(Kind.control, full);
    const other = buff(Kind.pvpControl, full);
    for (const id of [first, second, other]) give(unit, id);
    unit.revertBuffData(first, 0);
    expect(unit._isControl).toBe(true);
    // The PvP control buff is still in the list at this point, but it does not count as holding
    // the unit, which is therefore freed.
    unit.revertBuffData(second, 0);
    expect([unit._isControl, unit._isPlayStand]).toEqual([false, true]);
  });

  it('keeps the unit at basic attacks while it is fully controlled', () => {
    const unit = makeUnit();
    const attacksOnly = buff(Kind.control, [101]);
    give(unit, attacksOnly);
    give(unit, buff(Kind.control, full));
    // The lesser buff ends first, while full control is active, so its restriction stays until
    // `clearBuff` ends the full one as well.
    unit.revertBuffData(attacksOnly, 0);
    expect(unit._NormalAtk).toBe(true);
    unit.clearBuff();
    expect(unit._NormalAtk).toBe(false);
  });

  it('ends while its buff is suspended', () => {
    const unit = makeUnit();
    const id = buff(Kind.control, full);
    give(unit, id);
    // A suspended buff does not count as active, so it cannot hold the unit although it is still
    // in the list.
    unit.ignoreBuffData(id);
    expect(unit._isControl).toBe(false);
    unit.revertIgnoreBuffData();
    expect(unit._isControl).toBe(true);
  });
});

it('bleeding remembers who caused it, and stops cures until its last stack is gone', () => {
  const unit = makeUnit();
  const giver = makeUnit();
  const id = buff(Kind.pvpBlood);
  give(unit, id);
  // Nobody has been noted with `setHurtBuffObj` yet, so the first stack has no culprit.
  expect(unit._pvpBloodObj).toBeNull();
  unit.setHurtBuffObj(giver);
  give(unit, id, giver);
  expect([unit._pvpBloodObj, unit._pvpBloodNum]).toEqual([giver, 2]);
  // The stacks go from 2 to 1, which still stops cures, and then from 1 to 0.
  unit.revertBuffData(id, 0);
  expect(unit._isStopCure).toBe(true);
  unit.revertBuffData(id, 0);
  expect(unit._isStopCure).toBe(false);
});

it('a buff that ends takes away only the immunities that it gave', () => {
  const unit = makeUnit();
  // The kind that is listed twice is added twice, and its two passes on ending remove both
  // entries.
  const id = buff(Kind.pvpControlimmunity, [Kind.pvpFire, Kind.pvpFire, Kind.pvpCure]);
  give(unit, id);
  unit.revertBuffData(id, 0);
  expect(unit._pvpcontrolLimmunity).toEqual([]);
  // Set directly, as if other buffs had given them: equal neighbours of another kind must survive
  // the end of a buff.
  unit._pvpcontrolLimmunity = [Kind.pvpCure, Kind.pvpCure];
  const single = buff(Kind.pvpControlimmunity, [Kind.pvpFire]);
  give(unit, single);
  unit.revertBuffData(single, 0);
  expect(unit._pvpcontrolLimmunity).toEqual([Kind.pvpCure, Kind.pvpCure]);
});

it('buffs block the skills of a kind until the last such buff is gone', () => {
  // The -1 is an empty slot and must never turn into the -2 of a blocked one.
  const unit = makeUnit(undefined, { skillIdAry: [11, 12, -1] });
  const second = buff(Kind.pvpForceSkill, [2]);
  const first = buff(Kind.pvpForceSkill, [1]);
  give(unit, second);
  expect(unit._skillIdAry).toEqual([11, -2, -1]);
  give(unit, first);
  expect(unit._skillIdAry).toEqual([-2, -2, -1]);
  // The full list comes back first, and then the remaining buff blocks skill 11 again, so only 12
  // becomes usable.
  unit.revertBuffData(second, 0);
  expect(unit._skillIdAry).toEqual([-2, 12, -1]);
  unit.revertBuffData(first, 0);
  expect(unit._skillIdAry).toEqual([11, 12, -1]);
});

it('a unit dispels, counts and lists buffs by their type', () => {
  const unit = makeUnit();
  const help = buff(Kind.beishui, [], { type: BuffType.atkBuff });
  // Lasts 10 instead of the default 5 and is missing from the list that is asked for with 9.
  const long = buff(Kind.fankui, [], { type: BuffType.atkBuff, lastTime1: 10 });
  const harm = buff(Kind.hurt, [], { type: BuffType.atkDebuff });
  const firm = buff(Kind.hurt, [], { type: BuffType.atkDebuff, disperse: 0 });
  for (const id of [harm, help, harm, long, firm]) give(unit, id);
  expect([unit.getDeBuffNum(), unit.getBuffAryByNumb(9)]).toEqual([2, [help]]);
  // Dispelling by type removes both copies of `harm` but not `firm`, whose `disperse` is 0;
  // `clearBuff` further down removes that one too.
  unit.updateCancelBuff(BuffType.atkDebuff);
  expect(ids(unit)).toEqual([help, long, firm]);
  unit.clearBuff();
  expect([ids(unit), unit._isBeishui, unit._isFanKui]).toEqual([[], false, false]);
});
