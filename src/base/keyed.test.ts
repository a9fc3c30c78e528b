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

describe('a table by its key', () => {
  test('the first row of a key wins; of a pair of keys the last', () => {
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

  test('the first call decides the key, and some tables decide it themselves', () => {
    const dictionary: Dictionary = new Map();
    const byShop = lookUp(Ref.Goods, 'inShop', undefined, dictionary);
    expect([...byShop.keys()]).toEqual([8, 9]);
    expect(lookUp(Ref.Goods, 'id', undefined, dictionary)).toBe(byShop);
    expect([...lookUp(Ref.Hero, 'id').keys()]).toEqual([5]);
  });

  test('records and empty tables come as they are', () => {
    expect(lookUp(Ref.CampParm)).toBe(tables[Ref.CampParm]);
    expect(lookUp(Ref.Stone)).toBe(tables[Ref.Stone]);
  });

  test('a table that is not loaded gives nothing, and is found once it is', () => {
    const dictionary: Dictionary = new Map();
    expect(lookUp(Ref.Equip, 'id', undefined, dictionary)).toBeUndefined();
    expect(lookUpKeyed(dictionary, () => [{ id: 3 }], Ref.Equip).get(3)).toEqual({ id: 3 });
  });
});

test('header-row tables become records by their own key column', () => {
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

test('skill effects are the same map from one object and from their files', () => {
  const fromObject: Dictionary = new Map();
  const fromFiles: Dictionary = new Map();
  addSkillEffects(fromObject, { 1: { id: 1 }, 12: { id: 12 } });
  addSkillEffectFiles(fromFiles, [[{ id: 1 }], [{ id: 12 }, { id: 1, late: true }]]);
  expect(fromFiles).toEqual(fromObject);
  expect(fromObject.get(RefDir.HERO_SKILL).get(12)).toEqual({ id: 12 });
});
