import { beforeEach, expect, test } from 'vitest';
import { BattleStyle } from '../../battle/engine/defs/DuelEnums';
import { Ref } from '../../base/Ref';
import { registerBoardTables } from './testing';
import { deepClone, Handler, type SettingRow } from './XDefine';
import { getRawBattleData, getXiaoInitData, getXiaoRawStep, getXiaoToolSkill, XiaoInitData } from './XTool';

const pass = (p: number) => ({ p, h2: 7, i2: [[1, 0, 101, 2, null]], ae: [9, 8, 7], texing: [3] });

beforeEach(() =>
  registerBoardTables({
    [Ref.map]: [{ id: 7, map: [[0]] }],
    [Ref.MLineBattle]: [
      { a: 1, j: [pass(5)] },
      { a: 12, j: [pass(1203)] },
    ],
    [Ref.AbyssBattle2]: [{ a: 20305, j: [pass(2030517)] }],
    [Ref.WitBattle]: [{ a: 1, j: [pass(4)] }],
    [Ref.BraveTowerBattle]: [{ a: 1, j: [pass(6)] }],
    [Ref.MysteriousMap]: [{ levelID: 2, ...pass(2) }],
    [Ref.mergeArenaMap]: [{ levelID: 3, ...pass(3) }],
  }),
);

test.each([
  [BattleStyle.defalut, 5, 9],
  [BattleStyle.defalut, 1203, 9],
  [BattleStyle.defalut, 1204, 0],
  [BattleStyle.defalut, 9901, 0],
  [BattleStyle.abyss, 2030517, 9],
  [BattleStyle.abyss, 7030517, 0],
  [BattleStyle.witBattle, 4, 9],
  [BattleStyle.braveTower, 6, 9],
  [BattleStyle.ruinExplorers, 2, 9],
  [BattleStyle.arenaMerge, 3, 7],
  [BattleStyle.arena, 3, 0],
])('battle type %i, level %i has %i steps in round 3', (type, id, steps) => {
  expect(getXiaoRawStep(type, id, 3)).toBe(steps);
  expect(getRawBattleData(type, id)?.p).toBe(steps > 0 ? id : undefined);
});

test("getXiaoInitData makes a board input of a level, and changes to it don't reach the tables", () => {
  const data = new XiaoInitData().setHeroId([7, 9, 4]).setRawParams(BattleStyle.witBattle, 4).toData();
  const input = getXiaoInitData(data);
  expect(input).toMatchObject({
    step: 9,
    map: [[0]],
    upHeroId: [7001, 9001, 4001],
    xskillData: [3],
    drop: [],
  });
  expect(input.mapSetting).toEqual([{ gridId: 1, gridType: 0, replaceHeroId: 101, attr: 2, params: null }]);
  input.map[0][0] = 5;
  input.mapSetting[0].gridId = 3;
  expect(getXiaoInitData(data)).toMatchObject({ map: [[0]], mapSetting: [{ gridId: 1 }] });
});

test('cell types written into the layout of a saved board leave its pieces unchanged', () => {
  const rows: SettingRow[] = [[1, 0, [11], [2], null]];
  const input = getXiaoInitData(
    new XiaoInitData()
      .setMapHero([[223]])
      .setMapSetting(rows)
      .toData(),
  );
  expect(input.map).toEqual([[223]]);
  input.map[0][0] = 0;
  expect(input.mapHero).toEqual([[223]]);
});

test('getXiaoToolSkill gives null for empty weapon slots', () => {
  expect(getXiaoToolSkill([0, 7, -1])).toEqual([null, { skillId: 7, num: 1, max: 1 }, null]);
  expect(getXiaoToolSkill(undefined)).toEqual([]);
});

test('Handler passes one list after leading arguments, else the value itself', () => {
  const target = { add: (value: any) => value };
  expect(Handler(target, target.add, [1])([2, 3])).toEqual([1, 2, 3]);
  expect(Handler(target, target.add, [1])(5)).toEqual([1, 5]);
  expect(Handler(target, target.add, [])(5)).toEqual([5]);
  expect(Handler(target, target.add)(5)).toBe(5);
});

test('deepClone copies everything except maps', () => {
  const value = { a: 0, b: false, list: [{ c: null }], map: new Map() };
  const copy = deepClone(value);
  expect(copy).toEqual(value);
  expect(copy.list[0]).not.toBe(value.list[0]);
  expect(copy.map).toBe(value.map);
  expect([deepClone(0), deepClone(''), deepClone(undefined)]).toEqual([null, null, null]);
});
