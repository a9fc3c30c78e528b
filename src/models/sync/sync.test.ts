import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { frames, heads } from '../../../server/features/player/looks';
import { HOUR_MS } from '../../base/durations';
import { clock, storage } from '../../engine';
import { ViewTreeMgr } from '../../navigation/ViewTreeMgr';
import { LOG } from '../../base/LOG';
import { DBMgr } from '../../config/DBMgr';
import { IncreSync } from '../../base/IncreSync';
import { PSC } from '../../base/PSC';
import { GameModel } from '../GameModel';
import { ModelsGame } from '../testing';
import { SyncUtils } from './SyncUtils';

let game: ModelsGame;

beforeEach(async () => {
  for (const key of storage.keys()) storage.remove(key);
  game = new ModelsGame();
  await game.start();
});
afterEach(() => {
  game.end();
  vi.restoreAllMocks();
});

/** The heads of a new player: the one that everybody has, and those of the first heroes. */
const FIRST = [10999, 11009, 11013];
/** The ids of the heads that the server has sent since the last call, in a list per message. */
const sentHeads = () => game.bodies(PSC.IncrHead).map((body) => body.heads.map(({ headId }) => headId));
const ownHeads = () => Object.keys(GameModel.inst.MHead.getALLData()).map(Number);
const head = (headId: number) => heads.put(game.player, { headId, red: 0, tsp: 0 });

test('the next login only brings records that have changed', async () => {
  head(5);
  expect(sentHeads()).toEqual([FIRST]);
  game.end();
  await game.start();
  expect(sentHeads()).toEqual([[5]]);
  game.end();
  await game.start();
  expect(sentHeads()).toEqual([]);
  expect(ownHeads()).toEqual([5, ...FIRST]);
  expect(game.net.count(PSC.IncrVerify)).toBe(0);
});

test('a reconnect brings records changed since the last message, not since the last save', async () => {
  game.player.push(PSC.HeadPush, { heads: [head(5)] });
  await clock.pass(0);
  sentHeads();
  head(6);
  game.net.cut();
  await clock.pass(10_000);
  expect(sentHeads()).toEqual([[6]]);
  expect(ownHeads()).toEqual([5, 6, ...FIRST]);
  expect(game.net.count(PSC.IncrSync)).toBe(2 * 18);
});

test('records that the server no longer has are removed together with their red dots', async () => {
  const dots = vi.spyOn(ViewTreeMgr.inst.redTree, 'updateFormatNodeCount');
  frames.put(game.player, { frameId: 2, red: 0, tsp: 0, getNum: 1 });
  frames.remove(game.player, 1);
  for (const id of FIRST) heads.remove(game.player, id);
  game.net.cut();
  await clock.pass(10_000);
  expect(ownHeads()).toEqual([]);
  expect(Object.keys(GameModel.inst.MFrame.getALLData())).toEqual(['2']);
  expect(dots).toHaveBeenCalledWith(60, [10999], 'redOpen', false, undefined);
  expect(SyncUtils.getDB(IncreSync.Head)).toEqual({});
});

test("a model that can't be synchronized is given up after three tries, and the others go on", async () => {
  const errors = vi.spyOn(LOG, 'E').mockImplementation(() => {});
  vi.spyOn(heads, 'rows').mockReturnValue([[7, 99]]);
  frames.put(game.player, { frameId: 2, red: 0, tsp: 0, getNum: 1 });
  game.net.asked.length = 0;
  game.net.cut();
  await clock.pass(10_000);
  // Without screens here, the sign of waiting can't be loaded, which is an error, too.
  expect(errors.mock.calls.filter(([source]) => source === 'SyncUtils')).toEqual([
    ['SyncUtils', 'Head 同步请求过多'],
  ]);
  expect(game.net.count(PSC.IncrSync)).toBe(17 + 3);
  expect(GameModel.inst.MFrame.isHas(2)).toBe(0);
});

test.each([
  ['of another shape', { 5: { headId: 5, v: 7 } }],
  ['that breaks while it is read', { 5: { headId: 5, red: 0, tsp: 0, v: 7 }, 6: null }],
])('a cache of records %s is dropped', async (_what, cache) => {
  DBMgr.inst.writeDefault('Sync_Head', cache, true);
  storage.set('playerInfo', '{ half a text');
  sentHeads();
  game.end();
  await game.start();
  expect(sentHeads()[0]).toEqual(FIRST);
  expect(ownHeads()).toEqual(FIRST);
});

test('all records are saved every half hour until the game ends', async () => {
  const save = vi.spyOn(SyncUtils, 'setDB');
  GameModel.inst.startSyncInterval();
  await clock.pass(1_800_000);
  expect(save.mock.calls.map(([id]) => id).sort((a, b) => a - b)).toEqual(
    Array.from({ length: 18 }, (_, at) => at + 1),
  );
  game.end();
  await clock.pass(HOUR_MS);
  expect(save).toHaveBeenCalledTimes(18);
});
