import { beforeEach, expect, test } from 'vitest';
import { BattleStyle } from '../battle/engine/defs/DuelEnums';
import { LightDirection, SwitchDirction } from './UILight';
import { XiaoData } from './XiaoData';
import { XiaoViewData } from './XiaoViewData';

let board: XiaoViewData;

beforeEach(() => {
  board = new XiaoViewData();
  board.placeCells(7, { x: 694, y: 694 }, BattleStyle.defalut);
});

const cells = (...ids: number[]) => new Map(ids.map((id) => [id, true]));
const points = (list: readonly { x: number; y: number }[]) => list.map(({ x, y }) => `${x} ${y}`);
const marks = (id: number, ...all: number[]) =>
  board
    .getGridNearLightData(id, cells(...all))
    .map(({ dic, switch: change }) => LightDirection[dic] + (change === SwitchDirction.addLen ? '+' : ''));

test('cells of the board stand in columns from the upper left, and new pieces wait above', () => {
  expect(XiaoData).toMatchObject({ GridWidth: 94, GridHeight: 7, MIDDLE: 6 });
  expect(points([0, 1, 7, 48].map((id) => board.posMap.get(id)!))).toEqual([
    '-300 300',
    '-300 200',
    '-200 300',
    '300 -300',
  ]);
  expect(points([board.rowPosMap.get(0)!])).toEqual(['-300 488']);
});

test.each([
  ['a lone cell', 24, [24], 'up down left right leftUp leftDown rightDown rightUp'],
  ['the left one of two', 0, [0, 7], 'up+ down+ left leftUp leftDown'],
  ['the right one of two', 7, [0, 7], 'up down right rightDown rightUp'],
])('%s gets the right outline', (_, id, all, expected) => {
  expect(marks(id, ...all)).toEqual(expected.split(' '));
});

test('a hole between two cells gives an inner corner', () => {
  const corners = board.getTakeAngleGridIds(8, cells(0, 1, 7));
  expect(corners).toEqual([{ dic: LightDirection.leftDown_rightDown, gridId: 7 }]);
});

test.each([
  [
    'a column',
    [2, 0, 1],
    ['-350 350', '-350 250', '-350 150', '-350 50', '-250 50', '-250 150', '-250 250', '-250 350'],
  ],
  [
    'a row',
    [0, 7, 14],
    ['-350 350', '-350 250', '-250 250', '-150 250', '-50 250', '-50 350', '-150 350', '-250 350'],
  ],
])('a hint draws a line around %s', (_, group, expected) => {
  const line = board.getHitLineAreaPosData([...group]);
  expect(points(line)).toEqual([...expected, expected[0]]);
  expect(board.getHitLineAreaPosData([...group].reverse())).toBe(line);
});

test('a hint draws a line around a T', () => {
  const line = points(board.getHitLineAreaPosData([1, 7, 8, 9]));
  expect([line[0], new Set(line).size, line.length]).toEqual(['-350 250', 10, 11]);
});

test('the outline of a group is computed anew for a board of another size', () => {
  const before = board.getHitLineAreaPosData([0, 1, 2]);
  board.placeCells(5, { x: 694, y: 694 }, BattleStyle.defalut);
  expect(board.getHitLineAreaPosData([0, 1, 2])).not.toEqual(before);
});
