/*
 * Fills the cache with numbered fake assets and checks which references it passes on to `unLoad`,
 * and in what order. Each test starts with new singletons and a stubbed `unLoad`.
 */
import { beforeEach, expect, type MockInstance, test, vi } from 'vitest';
import { HOUR_MS } from '../../base/durations';
import { clock, JsonAsset, Prefab, SpriteFrame } from '../../engine';
import { GameModel } from '../../models/GameModel';
import { ModelGlobal } from '../../features/player/ModelGlobal';
import { SingletonMgr } from '../ecs/SingletonMgr';
import { LoadMgr } from './LoadMgr';
import { LoadResCache } from './LoadResCache';

const many = (name: string, type: typeof SpriteFrame | typeof Prefab | typeof JsonAsset, count: number) =>
  Array.from({ length: count }, (_, i) => ({ path: `${name}${i}`, type }));

/** Records all releases. `givenBack` lists the new ones as "<name> <count>", in order. */
let unLoad: MockInstance<LoadMgr['unLoad']>;
function givenBack(): string[] {
  const names = unLoad.mock.calls.map(([path]) => String(path).replace(/\d+$/, ''));
  unLoad.mockClear();
  return [...new Set(names)].map((name) => `${name} ${names.filter((other) => other === name).length}`);
}

GameModel.classes = { MGlobal: ModelGlobal };

beforeEach(() => {
  // Comes before the spy, which must sit on the `LoadMgr` that the test will use.
  SingletonMgr.destoryAllSingle();
  unLoad = vi.spyOn(LoadMgr.inst, 'unLoad').mockImplementation(() => {});
});

test('LoadResCache holds each asset once, and when full releases pictures first and prefabs last', () => {
  const { inst } = LoadResCache;
  inst.waitRemoveRes(many('prefab', Prefab, 600));
  inst.waitRemoveRes(many('table', JsonAsset, 100));
  inst.waitRemoveRes(many('table', JsonAsset, 1));
  // Same path but another type, so it gets its own record and nothing is released.
  inst.waitRemoveRes(many('table', Prefab, 1));
  expect(givenBack()).toEqual(['table 1']);
  // 701 held plus 299 makes 1000, which starts the release down to 500: 299 icons, 100 tables,
  // then 101 prefabs.
  inst.waitRemoveRes(many('icon', SpriteFrame, 299));
  expect(givenBack()).toEqual(['icon 299', 'table 100', 'prefab 101']);
  inst.clear();
  expect(givenBack()).toEqual(['prefab 499', 'table 1']);
});

test('LoadResCache releases assets that were unused for an hour, unless it holds few', async () => {
  const { inst } = LoadResCache;
  inst.waitRemoveRes(many('icon', SpriteFrame, 150));
  inst.waitRemoveRes(many('prefab', Prefab, 349));
  await clock.pass(2 * HOUR_MS);
  expect(givenBack()).toEqual([]);
  inst.waitRemoveRes(many('new', SpriteFrame, 101));
  // The count is now 600. Releasing 150 old icons leaves 450, below 500, so the equally old
  // prefabs stay.
  await clock.pass(1200_000);
  expect(givenBack()).toEqual(['icon 150']);
});
