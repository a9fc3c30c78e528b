import { afterEach, expect, test, vi } from 'vitest';
import { texts } from '../../../content/text';
import { contentDocuments } from '../../../tools/content/documents';
import { clock, JsonAsset } from '../../engine';
import { LOG } from '../../base/LOG';
import { getAttrDesc } from '../../ui/helpers/Attribute';
import { managers } from '../managers';
import { format, formats } from './format';
import { SensitiveTool } from './SensitiveTool';
import { StarType } from './StarDefine';
import { StarHelper } from './StarHelper';
import { Strings } from './Strings';
import { TextLanguage } from './TextLanguage';
import { UIPKey } from './UIPropDefine';

const ROOT = 'assets/abdesigns/configs/text/zhCN/';
managers.Switch = { isReCharge: true, btnVibrateSw: false } as typeof managers.Switch;

/** Installs a loader with these documents in its cache. `loadable` are documents that it can load. */
function useTables(cached: Record<string, object>, loadable: Record<string, object> = {}): void {
  const cache = new Map(Object.entries(cached).map(([name, json]) => [ROOT + name, new JsonAsset(json)]));
  const load = async (path: string) => {
    const json = loadable[path.slice(ROOT.length)];
    if (json) cache.set(path, new JsonAsset(json));
    return json ? cache.get(path) : null;
  };
  managers.LoadMgr = { inst: { load: load as never, get: ((path: string) => cache.get(path)) as never } };
}

afterEach(() => {
  managers.Switch.isReCharge = true;
  for (const name of ['items', 'heros', 'equips', 'errors', 'email', 'skills', 'helps', 'langs'] as const)
    TextLanguage[name] = undefined;
});

test('TextLanguage finds each text in the table of its id range', async () => {
  expect(TextLanguage.getText(71001)).toBe('');
  const ids = [71000, 71001, 202001, 301000, 4040000, 4440000, 4440001, 3140000, 89000000];
  const table = (name: string) => Object.fromEntries(ids.map((id) => [id, name]));
  const names = ['item', 'hero', 'equip', 'error', 'email', 'skill', 'help', 'lang'];
  useTables({}, Object.fromEntries(names.map((name) => [`${name}Desc`, table(name)])));
  await TextLanguage.load();
  expect(ids.map((id) => TextLanguage.getText(id)).join(' ')).toBe(
    'lang item hero equip error lang email help skill',
  );
  expect([TextLanguage.getText('71001'), TextLanguage.getText(5), TextLanguage.getText('x')]).toEqual([
    'item',
    '',
    '',
  ]);

  // A table that does not load again keeps its texts.
  useTables({}, { langDesc: { 71000: 'newer' } });
  await TextLanguage.load();
  expect([TextLanguage.getText(71000), TextLanguage.getText(71001)]).toEqual(['newer', 'item']);
});

test('the built tables give every text of the content', () => {
  const tables = [...contentDocuments()].filter(([path]) => path.startsWith('configs/text/'));
  useTables(Object.fromEntries(tables.map(([path, json]) => [path.split('/').at(-1), json as object])));
  TextLanguage.setFirstLoad();
  const lost = Object.keys(texts).filter((id) => TextLanguage.getText(id) !== texts[Number(id)]);
  expect(lost).toEqual([]);

  // Code computes these ids from the first one.
  const keys = Object.values(UIPKey).filter((key) => typeof key === 'number');
  expect(keys.filter((key) => getAttrDesc(key) === '')).toEqual([]);
  const stars = Array.from({ length: 15 }, (_, i) => i + 1);
  expect(stars.filter((count) => StarHelper.inst.getStarText(count) === '')).toEqual([]);
});

test('TextLanguage loads a missing text table again until it is there', async () => {
  const error = vi.spyOn(LOG, 'E').mockImplementation(() => {});
  const showTip = vi.fn();
  managers.Global = { showTip };
  const names = ['error', 'lang', 'help', 'equip', 'hero', 'item', 'skill'].map((name) => `${name}Desc`);
  const loadable = Object.fromEntries(names.map((name) => [name, {}]));
  useTables({}, loadable);
  const end = vi.fn();
  void TextLanguage.load().then(end);
  await clock.pass(4000);
  expect([end.mock.calls.length, showTip.mock.calls]).toEqual([0, [['网络连接失败'], ['网络连接失败']]]);
  loadable.emailDesc = { 4440001: '信' };
  await clock.pass(3000);
  expect([end.mock.calls.length, TextLanguage.getText(4440001)]).toEqual([1, '信']);
  error.mockRestore();
});

test('the name of a text says its id', () => {
  expect(Strings.s100020).toBe(100020);
});

test('without recharging, texts lose the first "vip" and the first "VIP"', () => {
  TextLanguage.langs = { 1: 'VIP礼包 vip Vip vip VIP' };
  expect(TextLanguage.getText(1)).toBe('VIP礼包 vip Vip vip VIP');
  managers.Switch.isReCharge = false;
  expect(TextLanguage.getText(1)).toBe('礼包  Vip vip VIP');
});

test.each([
  ['{1}+{0}', [3, 4], '3+4'],
  ['{} {a b} {0} $&{1}', ['$&'], '{} {a b} $& $&{1}'],
  ['{0#langId}', [9], '九'],
  [
    '{P#tower}/{Q}',
    [
      [5, 20123],
      [1, 2, 35],
    ],
    '123/35',
  ],
  [
    '{C##hstar} {C#hstar} {C}',
    [
      [1, 2, 35],
      [1, 50],
      [1, 7, 9],
    ],
    '3.5 5 9',
  ],
  ['{P#chapter}', [[1, 1203]], 'pass 1203'],
  ['{C#color}', [[1, 2]], '绿色'],
  ['{P} {Q}', [5, [1, 2]], '5 1,2'],
])('format fills "%s" with %j', (template, values, text) => {
  TextLanguage.langs = { 9: '九', 800014: '绿色' };
  const MMLine = { getPassIdTitle: (id: number) => `pass ${id}` };
  managers.GameModel = { inst: { MMLine, MHeroPower: { getPower: () => 0 } } };
  expect(format(template, ...values)).toBe(text);
});

test('formats puts values into %d, %s and %f in order', () => {
  expect(formats('%s/Loading_%d/spriteFrame', 'a', 2)).toBe('a/Loading_2/spriteFrame');
  expect(formats('100% %f%x %s', 1.5)).toBe('100% 1.5%x %s');
});

test.each([
  [StarType.Hero, 15, [1, 1.5], ''],
  [StarType.Hero, 50, [1, 5], '5 stars'],
  [StarType.Hero, 55, [0, 0], ''],
  [StarType.Hero, 60, [2, 1], '1 stars'],
  [StarType.Hero, 140, [3, 5], '5 stars'],
  [StarType.Hero, 150, [0, 0], ''],
  [StarType.Equip, 3, [1, 3], '3 stars'],
  [StarType.Equip, 4, [0, 0], ''],
  [StarType.Stone, 4, [-1, 4], '4 stars'],
])('StarHelper gives the stars of kind %i for the value %d: %j', (type, value, info, text) => {
  TextLanguage.langs = Object.fromEntries([1, 2, 3, 4, 5].map((n) => [3184000 + n, `${n} stars`]));
  expect(StarHelper.inst.getStarInfo(type, value)).toEqual(info);
  expect(StarHelper.inst.getStarInfoText(type, value)).toBe(text);
});

const masked = { code: 0, data: { is: true, msg: '**' } };
test.each([
  ['clean', { reply: { code: 0, data: { is: false, msg: 'a&b=1' } } }, [true, 'a&b=1'], 0],
  ['forbidden', { reply: masked }, [false, '**'], 1],
  ['a filter that fails', { reply: { code: 5 } }, [false, ''], 1],
  ['an answer without data', { reply: { code: 0 } }, [false, ''], 1],
  ['no JSON', { reply: 'success' }, [false, ''], 1],
  ['the platform refuses', { platform: -1 }, [false, ''], 1],
  ['the platform has no check', { platform: -2 }, [false, ''], 0],
  ['the platform agrees', { platform: 0 }, [true, 'a&b=1'], 0],
] as [string, { reply?: unknown; platform?: number }, unknown[], number][])(
  'strFilter checks a text that a player has written: %s',
  async (_, { reply, platform }, verdict, tips) => {
    const showTip = vi.fn();
    const post = vi.fn(async () => reply);
    managers.Global = { showTip };
    managers.Http = { post };
    managers.GameCFG = { getRoleNamefilterUrl: () => 'http://filter/words' };
    managers.MainMgr = {
      getInstance: () => ({ loginData: { playerId: 1, isShenhe: () => platform !== undefined } }),
    };
    managers.Agent = { getSwitch: () => true, vibrateShort: () => {}, xMsgSecCheck: async () => platform! };

    expect(await SensitiveTool.strFilter('a&b=1')).toEqual(verdict);
    expect(showTip).toHaveBeenCalledTimes(tips);
    await SensitiveTool.strFilter('a&b=1', false);
    expect(showTip).toHaveBeenCalledTimes(tips);
    if (platform === undefined) expect(post).toHaveBeenCalledWith('http://filter/words', 'msg=a%26b%3D1');
  },
);
