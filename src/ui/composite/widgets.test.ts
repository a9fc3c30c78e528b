import { beforeEach, expect, test, vi } from 'vitest';
import { attribute, attributes, ball, power, rankNum, skill, stars } from '../../../assets/kit';
import { Color, type Label, Sprite } from '../../engine';
import '../../feature';
import { PKey } from '../../base/PKey';
import { StarType } from '../../framework/common/StarDefine';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { freshStage, shown } from '../controls/testing';
import { SpriteLoader } from '../display/SpriteLoader';
import type { AttrRecord } from './Attribute';
import * as AttrRender from './AttrRender';

beforeEach(async () => {
  vi.restoreAllMocks();
  vi.spyOn(TextLanguage, 'getText').mockImplementation((id) => `t${id}`);
  await freshStage();
});

const read = (...labels: (Label | null)[]) =>
  labels.map((label) => (label!.node.active ? label!.text : null));

test.each<[rank: number | [number, number], medal: string | undefined | null, text: string | null]>([
  [2, 'cm_icon_ph2', null],
  [4, null, '4'],
  [0, undefined, null],
  [[5, 5], null, '5'],
  [[1, 1], 'cm_icon_ph1', null],
  [[4, 10], null, '4-10'],
])('RankNumComp shows the medal or number of the rank %j', (rank, medal, text) => {
  const url = vi.spyOn(SpriteLoader.prototype, 'url').mockResolvedValue();
  const place = shown(rankNum(), 'RankNumComp');
  place.updateNum(rank);
  expect([place.sp.node.active, read(place.lb)]).toEqual([medal !== null, [text]]);
  if (medal !== null) expect(url.mock.lastCall![1]?.split('/').at(-2)).toBe(medal);
});

test('UIStar shows the right number of stars, and reuses their nodes', () => {
  const row = shown(stars(5), 'Star/UIStar');
  const all = [...row.node.children];
  const count = (value: number) => {
    row.setStar(value);
    return row.node.children.filter(({ active }) => active).length;
  };
  // A hero's 65 is 6.5 stars, or 1.5 of the second tier, shown as 2.
  expect([count(30), count(50), count(65), count(0)]).toEqual([3, 5, 2, 0]);
  expect(row.node.children).toEqual(all);
  row.setStar(6, StarType.Stone);
  expect(row.node.children.at(-1)!.getComponent(Sprite)!.frame).toBe(row.sp);
});

test('the water of UIProgressBall stands at the level of its value', () => {
  const whole = shown(ball(), 'UIProgressBall');
  const levels = [0.5, 0.5, 0, 1].map((ratio) => {
    whole.updateData(ratio);
    return [whole.line.y, whole.bar.progress];
  });
  expect(levels).toEqual([
    [0, 0.5],
    [0, 0.5],
    [-52, 0],
    [52, 1],
  ]);
});

test('UIPowerComp writes a power, and UISkillComp shows the level and grey icon of a skill', () => {
  const strength = shown(power(), 'UIPowerComp');
  const texts = [999_999, 1_234_567].map((value) => {
    strength.power = value;
    return strength.powerLb.text;
  });
  expect(texts).toEqual(['999999', '1.235m']);
  const one = shown(skill(), 'UISkillComp');
  one.setSkillLv(3);
  one.setSkillIconGray(true);
  expect([read(one.levelLb), one.icon.grey]).toEqual([['Lv.3'], true]);
});

const { common, weapon, upStyle } = AttrRender;
const change = (value: number, nextValue?: number): AttrRecord => ({ id: PKey.damage, value, nextValue });

test.each<[what: string, draw: (row: never) => unknown, shows: (string | null)[]]>([
  ['one value', (row) => common.renderOneValue(row, change(10)), [null, '10']],
  ['a next value of 0', (row) => common.renderTwoValue(row, change(10, 0)), [null, '10']],
  ['two values', (row) => common.renderTwoValue(row, change(10, 15)), ['10', '15']],
  ['a rise', (row) => common.renderTwoCompareValue(row, change(10, 15)), ['10', '15↑']],
  ['no change', (row) => common.renderTwoCompareValue(row, change(10, 10)), ['10', '10↑']],
  ['+', (row) => common.renderTwoCompareValue(row, change(10, 15), false, -1, upStyle.jia), ['10', '+15']],
  ['-', (row) => common.renderTwoCompareValue(row, change(10, 8), false, -1, upStyle.jia), ['10', '-8']],
  ['a new property', (row) => weapon.renderUpgradeAttr(row, true, change(10, 15)), [null, '10']],
  ['an upgrade', (row) => weapon.renderUpgradeAttr(row, false, change(10, 15)), ['10', '15']],
  ['its result', (row) => weapon.renderUpgradeRet(row, change(15, 10)), ['10', '15']],
])('an attribute row shows %s', (_what, draw, shows) => {
  const row = shown(attribute(), 'AttrComp');
  draw(row as never);
  expect(read(row.middleLb, row.rightLb)).toEqual(shows);
});

test('a single attribute value stays in the middle if the prefab puts it there', () => {
  const row = shown(attribute({ middle: true }), 'AttrComp');
  const red = new Color(255, 0, 0);
  const info = weapon.renderWash(row, change(10), red, ' II');
  expect(read(row.leftLb, row.middleLb, row.rightLb)).toEqual([info.name, '10', null]);
  expect([info.name.endsWith(' II'), row.leftLb.color, row.iconSp!.node.active]).toEqual([true, red, false]);
});

test('UIAttr shows what each attribute becomes, or by how much it changes', () => {
  const look = (differences: boolean, ...records: AttrRecord[]) => {
    const list = shown(attributes(2, { differences }), 'UIAttr');
    list.updateData(records);
    return list.attrItem.map(({ attrName, attrValue, attrNextValue }) =>
      read(attrName, attrValue, attrNextValue!),
    );
  };
  const name = `t${10000 + PKey.damage}`;
  expect(look(true, change(10, 7), change(10, 12))).toEqual([
    [name, '10', '-3↓'],
    [name, '10', '2↑'],
  ]);
  expect(look(false, change(10, 7), change(10), change(1))).toEqual([
    [name, '10', '7'],
    [name, '10', null],
  ]);
  expect(look(false, change(10, 7))[1]).toEqual([null, null, null]);
});
