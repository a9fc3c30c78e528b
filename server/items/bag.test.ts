import { expect, test } from 'vitest';
import { ASSET } from '../../src/base/ASSET';
import { HOUR_S } from '../../src/base/durations';
import type { Asset } from '../../src/base/tables';
import { timesOf } from './bag';

test.each<[what: string, asset: Asset, three: Asset]>([
  ['money', [ASSET.coin, 5], [ASSET.coin, 15]],
  ['an item', [ASSET.item, 4, 2], [ASSET.item, 4, 6]],
  ['a hero with his stars', [ASSET.hero, 4, 1, 30], [ASSET.hero, 4, 3, 30]],
  ['a weapon that is lent for an hour', [ASSET.weapon, 2, 1, HOUR_S], [ASSET.weapon, 2, 3, HOUR_S]],
])('a reward that comes three times has three times the amount: %s', (_, asset, three) =>
  expect(timesOf(asset, 3)).toEqual(three),
);
