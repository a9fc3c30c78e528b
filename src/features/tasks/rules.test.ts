import { expect, test } from 'vitest';
import { Deed } from '../../base/Deed';
import { Type } from './TaskDefine';
import { TaskHelper } from './TaskHelper';

test.each([
  [99, Type.Day],
  [100, Type.Week],
  [999, Type.Week],
  [1000, Type.Life],
  [100_000, Type.Share],
  [119_999, Type.Invite],
  [120_000, Type.SharePass],
  [130_000, Type.Life],
  [149_999, Type.ArenaPeakDaily],
  [150_000, Type.TaoTask],
  [160_000, Type.hallOfFameTask],
  [170_000, Type.Life],
])('task %d is of kind %d', (id, type) => expect(TaskHelper.calculateTaskId(id)).toBe(type));

test.each([
  [2, [Deed.pass, 3, 3], '0/1'],
  [3, [Deed.pass, 3, 3], '1/1'],
  [30_012, [Deed.pagoda, 30_015], '12/15'],
  [7, [Deed.stars, 50, 9], '7/9'],
  [undefined, [Deed.recruit, 5], ''],
])('progress %s towards %j reads %s', (progress, target, text) =>
  expect(TaskHelper.getPgStr(progress, target)).toBe(text),
);
