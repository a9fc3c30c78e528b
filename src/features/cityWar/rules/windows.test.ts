import { afterEach, beforeEach, expect, test } from 'vitest';
import { HOUR_S } from '../../../base/durations';
import { RefData } from '../../../base/RefData';
import { leftOf, tiredAt } from './windows';

const TAKEN = 1_000_000;
const before = RefData.refDataMgr;
const keepParms = (tired: number[]): void => {
  RefData.refDataMgr = { getRefData: () => ({ holdTime: 480, tired }), getRefDic: () => undefined };
};

beforeEach(() => keepParms([10, 20, 30]));
afterEach(() => {
  RefData.refDataMgr = before;
});

test('a workshop is protected up to the last second of its time', () => {
  expect([0, 599, 600, 601].map((since) => leftOf(10, TAKEN, TAKEN + since))).toEqual([600, 1, 0, -1]);
});

test('workshop defenders tire hour by hour in the last hours of a hold', () => {
  const at = (hours: number, more = 0) => tiredAt(TAKEN, TAKEN + hours * HOUR_S + more);
  expect([at(0), at(5), at(5, 1), at(6), at(7), at(8, -1), at(8), at(20)]).toEqual([
    -1, -1, 0, 1, 2, 2, -1, -1,
  ]);
  keepParms([]);
  expect([at(7), at(8, 1)]).toEqual([-1, -1]);
});
