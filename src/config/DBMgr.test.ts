import { beforeEach, expect, test, vi } from 'vitest';
import { keepTextsIn, storage } from '../engine';
import { MemoryStore } from '../engine/storage/MemoryStore';
import { SingletonMgr } from '../framework/ecs/SingletonMgr';
import { DBMgr } from './DBMgr';

const FOLDER = 'files/db/7';

/** Opens the store as after a restart. */
function open(playerId = 7): DBMgr {
  SingletonMgr.destoryAllSingle();
  DBMgr.inst.init(playerId);
  return DBMgr.inst;
}

beforeEach(() => keepTextsIn(new MemoryStore()));

test('DBMgr keeps small values of each player separately, also after a restart', () => {
  open().writeDefault('shopLogin', 5, true);
  const db = open();
  db.writeDefault('skip', false, true); // written before anything was read
  expect([db.readDefault('shopLogin'), db.readDefault('skip'), db.readDefault('none')]).toEqual([
    5,
    false,
    undefined,
  ]);
  db.init(8);
  db.writeDefault('late', 1, true);
  expect(open(8).readDefault('shopLogin')).toBeUndefined();
  expect(JSON.parse(storage.get(`${FOLDER}/default`)!)).toEqual({ shopLogin: 5, skip: false, late: 1 });
});

test('DBMgr writes waiting values together on flush', () => {
  const db = open();
  const set = vi.spyOn(storage, 'set');
  db.flush();
  db.writeDefault('a', 1);
  db.writeDefault('b', 2);
  db.writeOne('heroes', [1]);
  db.writeOne('heroes', [2]);
  expect([db.readDefault('a'), set.mock.calls]).toEqual([undefined, []]);
  db.flush();
  db.flush();
  expect(set.mock.calls).toEqual([
    [`${FOLDER}/default`, '{"a":1,"b":2}'],
    [`${FOLDER}/heroes`, '[2]'],
  ]);
  expect([db.readDefault('a'), db.readOne('heroes')]).toEqual([1, [2]]);
});

test('DBMgr ignores empty values, and reads a damaged file as empty', () => {
  const db = open();
  db.writeDefault('a', 1, true);
  for (const value of [undefined, null, '', 'null', 'undefine']) {
    db.writeDefault('a', value, true);
    db.writeOne('one', value, true);
  }
  expect([db.readDefault('a'), db.readOne('one')]).toEqual([1, {}]);
  storage.set(`${FOLDER}/default`, '{"a":');
  const next = open();
  expect(next.readDefault('a')).toBeUndefined();
  next.clear();
  expect(storage.keys()).toEqual([]);
});
