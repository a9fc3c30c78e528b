import { expect, test } from 'vitest';
import { PKey } from '../../../base/PKey';
import {
  addPropary,
  Ary2Propary,
  createPropary,
  fixMirrProperty,
  getAoePropary,
  IntPropary,
  Map2Propary,
  multiplyPropary,
  Propary2Ary,
  Propary2Map,
  replacePropary,
  transPercentPropary,
  wholePower,
} from './PropUtils';

test('a property array has a place for every key, and is made of pairs or rows', () => {
  expect(createPropary()).toEqual(Array(42).fill(0));
  const ary = Ary2Propary([
    [PKey.speed, 4],
    [PKey.hp, 1],
    [PKey.speed, 5],
  ]);
  expect(ary).toEqual(Map2Propary({ hp: 1, speed: 5 }));
  expect(Propary2Ary(ary)).toEqual([
    [1, 1],
    [41, 5],
  ]);
  expect(Map2Propary(Propary2Map(ary))).toEqual(ary);
});

test('property arrays can be added, scaled and replaced, and apply their percentages', () => {
  const ary = Map2Propary({ damage: 100, phyDefence: 10, maxHp: 1000, addDamage: 2000, addHp: 500 });
  expect(addPropary([], addPropary(null, ary))).toBe(ary);
  expect(addPropary([0, 7], ary)[PKey.hp]).toBe(7);
  replacePropary(Map2Propary({ phyDefence: 20 }), ary);
  expect(transPercentPropary(ary)).toEqual(Map2Propary({ hp: 7, damage: 120, phyDefence: 20, maxHp: 1050 }));
  expect(IntPropary(multiplyPropary(0.55, ary))).toEqual(
    Map2Propary({ hp: 3, damage: 66, phyDefence: 11, maxHp: 577 }),
  );
});

test('getAoePropary adds up the groups that share a bit with the mask', () => {
  const groups = { 1: Map2Propary({ hp: 1 }), 6: Map2Propary({ hp: 10 }), 1023: Map2Propary({ hp: 100 }) };
  expect([0, 1, 2, 5, 64].map((mask) => getAoePropary(groups, mask)[PKey.hp])).toEqual([
    0, 101, 110, 111, 100,
  ]);
});

test('fixMirrProperty copies property arrays with scaled strength', () => {
  const arrays = { 3: Map2Propary({ hp: 15, damage: 15, maxHp: 15, phyDefence: 15, speed: 15 }) };
  expect(fixMirrProperty(arrays, 5000)).toEqual({
    3: Map2Propary({ hp: 7, damage: 7, maxHp: 7, phyDefence: 7, speed: 15 }),
  });
  expect(arrays[3][PKey.hp]).toBe(15);
});

test('wholePower raises a number to a whole power', () => {
  expect([-1, 0, 1, 3].map((exponent) => wholePower(2, exponent))).toEqual([0.5, 1, 2, 8]);
});
