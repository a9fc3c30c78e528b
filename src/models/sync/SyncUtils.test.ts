import { expect, test } from 'vitest';
import { BagSyncMode } from './BagSyncMode';
import { DefaultSyncMode } from './DefaultSyncMode';
import { FirstPassSyncMode } from './FirstPassSyncMode';
import { SyncUtils } from './SyncUtils';

test.each([
  ['as before', [[1, 5]], [[1, 5]], [], 5],
  [
    'one gone, another new',
    [
      [1, 5],
      [3, 7],
    ],
    [
      [1, 5],
      [2, 6],
    ],
    [3],
    5,
  ],
  [
    'one gone before others',
    [
      [1, 2],
      [2, 3],
      [3, 9],
    ],
    [
      [2, 3],
      [3, 9],
    ],
    [1],
    9,
  ],
  [
    'changed',
    [
      [1, 2],
      [2, 3],
    ],
    [
      [1, 2],
      [2, 8],
    ],
    [],
    2,
  ],
  ['all gone', [[1, 2]], [], [1], 0],
])('SyncUtils finds missing and changed records: %s', (_what, local, server, gone, from) => {
  const mode = new DefaultSyncMode();
  expect(SyncUtils.getCheckSumDataLackKeys(mode, local, server)).toEqual(gone);
  expect(SyncUtils.getCheckSumDataDiffMinVer(mode, local, server)).toBe(from);
});

test('SyncUtils sorts the rows of the bag and finds the missing ones', () => {
  const mode = new BagSyncMode();
  const server = mode.parseVerifyData([2, 1, 1, 3, 1, 9, 1, 4, 1, 0, 8, 6, 7]);
  expect(SyncUtils.sortCheckSumData(server)).toEqual([
    [1, 0, 8, 6],
    [1, 9, 1, 4],
    [2, 1, 1, 3],
  ]);
  expect(
    SyncUtils.getCheckSumDataLackKeys(
      mode,
      [
        [1, 0, 5, 2],
        [2, 1, 1, 3],
        [2, 3, 1, 5],
      ],
      server,
    ),
  ).toEqual(['2#3']);
  expect(new FirstPassSyncMode().getCheckSumDataKey([4, 0])).toEqual(['4']);
});
