import { mkdirSync, mkdtempSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setImmediate as nextTurn } from 'node:timers/promises';
import { ClassicLevel } from 'classic-level';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ASSET } from '../../src/base/ASSET';
import { PSC } from '../../src/base/PSC';
import { gain } from '../items/bag';
import { heroes } from '../features/heroes/heroes';
import { DiskStore } from './DiskStore';
import { TestClient, testServer } from '../testing';

let folder: string;
let store: DiskStore;
const told: string[] = [];
const open = () => DiskStore.open(folder, (what) => told.push(what));
const safe = () => new Promise<void>((resolve) => store.whenSafe(resolve));

beforeEach(async () => {
  folder = mkdtempSync(join(tmpdir(), 'players-'));
  store = await open();
  told.length = 0;
});
afterEach(async () => {
  vi.restoreAllMocks();
  await store.close();
  rmSync(folder, { recursive: true });
});

test('only one server at a time can open the folder of a DiskStore', async () => {
  await expect(open()).rejects.toThrow('Another server');
  await store.close();
  store = await open();
});

test('DiskStore writes the changes of one turn as one batch, and reads them before they are written', async () => {
  const batch = vi.spyOn(ClassicLevel.prototype, 'batch');
  const heard: string[] = [];
  const write = (key: string): void => {
    store.write(
      new Map([
        [key, 'old'],
        ['last', key],
      ]),
    );
    store.whenSafe(() => heard.push(`${key} ${store.read('last')}`));
  };
  write('a');
  write('b');
  await nextTurn();
  expect(batch).toHaveBeenCalledTimes(1);
  write('c');
  store.write(new Map([['a', null]]));
  expect([store.read('a'), store.read('b'), heard]).toEqual([null, 'old', []]);
  await safe();
  expect([batch.mock.calls.length, heard]).toEqual([2, ['a c', 'b c', 'c c']]);
  await store.close();
  store = await open();
  expect(['a', 'b', 'last'].map((key) => store.read(key))).toEqual([null, 'old', 'c']);
});

test('while the disk is full answers wait, and nothing is lost', async () => {
  const { server } = testServer(store);
  const ann = new TestClient(server);
  ann.ask(PSC.PlayerDLG, { info: 'ann', psid: 1, inside: true });
  await safe();
  const batch = vi.spyOn(ClassicLevel.prototype, 'batch').mockImplementation(() => {
    throw new Error('disk full');
  });
  gain(ann.player, [[ASSET.diamond, 7]]);
  expect(ann.ask(PSC.getWallet)).toBeNull();
  await vi.waitFor(() => expect(told).toHaveLength(1));
  expect(ann.answer).toBeNull();
  batch.mockRestore();
  await safe();
  expect(ann.answer).toMatchObject({ code: 0, body: { wallet: { diamond: 507 } } });
  await store.close();
  store = await open();
  const again = testServer(store).server.players.login('ann', 0);
  expect([again.id, again.data.wallet.diamond]).toEqual([ann.pid, 507]);
});

test('DiskStore takes over players from the older format of one file per player', async () => {
  await store.close();
  const hero = { eid: 7, id: 6, lv: 9, star: 30, v: 3 };
  const ann = {
    name: 'ann',
    createdAt: 1000,
    data: {
      role: { name: '安', level: 30 },
      heroes: { count: 1 },
      records: { 1: { last: 3, byKey: { 7: hero } } },
    },
  };
  const write = (name: string, text: string) => writeFileSync(join(folder, name), text);
  mkdirSync(join(folder, 'players'));
  write('players/10004.json', JSON.stringify(ann));
  write('players/10005.json', '{"name": "bob", "da');
  write('world.json', JSON.stringify({ olderBy: 5 }));
  write('accounts.json', '[["ann",10004],["bob",10005]]');
  store = await open();
  expect(told).toEqual([expect.stringContaining('10005.json')]);
  expect(readdirSync(folder).sort()).toEqual(['old', 'store']);

  const { server } = testServer(store);
  const player = server.players.login('ann', 0);
  expect([player.id, player.createdAt, player.data.role.level]).toEqual([10004, 1000, 30]);
  expect(heroes.all(player)).toEqual([hero]);
  expect(server.world.data.olderBy).toBe(5);
  expect(server.players.login('cid', 0).id).toBe(10006);
});
