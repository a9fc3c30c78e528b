import { describe, expect, test } from 'vitest';
import {
  addHeaderRowTables,
  addSkillEffectFiles,
  addSkillEffects,
  type Dictionary,
  lookUpKeyed,
} from './keyed';
import { Ref, RefDir } from './Ref';

const tables: Record<string, unknown> = {
  [Ref.Hero]: [{ familyId: 5, id: 1 }],
  [Ref.Goods]: [
    { id: 1, inShop: 8, item: 'first' },
    { id: 1, inShop: 9, item: 'second' },
  ],
  [Ref.Stone]: [],
  [Ref.CampParm]: { time: 3 },
  [Ref.SKILL_RAW]: [
    ['b', 'a'],
    [70, 7],
    [71, 7],
    [80, 8],
  ],
};
const read = (table: string) => tables[table];
const lookUp = (table: string, key?: string, subKey?: string, dictionary: Dictionary = new Map()) =>
  lookUpKeyed(dictionary, read, table, key, subKey);

describe('lookUpKeyed', () => {
  test('takes the first row of a key, and the last row of a pair of keys', () => {
    expect(lookUp(Ref.Goods).get(1).item).toBe('first');
    const twice: Record<string, unknown> = {
      ...tables,
      [Ref.item]: [
        { item_id: 1, sub_id: 2, sort: 1 },
        { item_id: 1, sub_id: 2, sort: 2 },
      ],
    };
    const items = lookUpKeyed(new Map(), (table) => twice[table], Ref.item, 'item_id', 'sub_id');
    expect(items.get(1).get(2).sort).toBe(2);
  });

  test('keeps the key of the first call, and the fixed key of some tables', () => {
    const dictionary: Dictionary = new Map();
    const byShop = lookUp(Ref.Goods, 'inShop', undefined, dictionary);
    expect([...byShop.keys()]).toEqual([8, 9]);
    expect(lookUp(Ref.Goods, 'id', undefined, dictionary)).toBe(byShop);
    expect([...lookUp(Ref.Hero, 'id').keys()]).toEqual([5]);
  });

  test('returns records and empty tables unchanged', () => {
    expect(lookUp(Ref.CampParm)).toBe(tables[Ref.CampParm]);
    expect(lookUp(Ref.Stone)).toBe(tables[Ref.Stone]);
  });

  test('returns undefined for a table that is not loaded, and finds it once it is', () => {
    const dictionary: Dictionary = new Map();
    expect(lookUp(Ref.Equip, 'id', undefined, dictionary)).toBeUndefined();
    expect(lookUpKeyed(dictionary, () => [{ id: 3 }], Ref.Equip).get(3)).toEqual({ id: 3 });
  });
});

test('addHeaderRowTables makes records of tables with a header row, by their own key column', () => {
  const dictionary: Dictionary = new Map([[Ref.SKILL_RAW, 'old']]);
  addHeaderRowTables(dictionary, read);
  expect([...dictionary]).toEqual([
    [
      Ref.SKILL_RAW,
      new Map([
        [7, { b: 70, a: 7 }],
        [8, { b: 80, a: 8 }],
      ]),
    ],
  ]);
});

test('skill effects from one object and from files give the same map', () => {
  const fromObject: Dictionary = new Map();
  const fromFiles: Dictionary = new Map();
  addSkillEffects(fromObject, { 1: { id: 1 }, 12: { id: 12 } });
  addSkillEffectFiles(fromFiles, [[{ id: 1 }], [{ id: 12 }, { id: 1, late: true }]]);
  expect(fromFiles).toEqual(fromObject);
  expect(fromObject.get(RefDir.HERO_SKILL).get(12)).toEqual({ id: 12 });
});
