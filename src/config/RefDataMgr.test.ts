import { beforeEach, describe, expect, test, vi } from 'vitest';
import { contentFiles } from '../../tools/content/build';
import { loadContent } from '../../tools/content/loadContent';
import { DuelDataMgr } from '../battle/engine/defs/DuelDataMgr';
import { clock, keepTextsIn, textFiles } from '../engine';
import { type BundleData, INDEX_FILE } from '../engine/bundles/BundleData';
import { bundles } from '../engine/bundles';
import { MemoryStore } from '../engine/storage/MemoryStore';
import { TextLanguage } from '../framework/common/TextLanguage';
import { SingletonMgr } from '../framework/ecs/SingletonMgr';
import { LoadMgr } from '../framework/loader/LoadMgr';
import { managers } from '../framework/managers';
import { LOG } from '../base/LOG';
import { Switch } from '../launcher/Switch';
import { ConfigEnum } from '../base/ConfigEnum';
import { Ref, RefDir } from '../base/Ref';
import { RefData } from '../base/RefData';
import { PiecemealCfgMgr } from './PiecemealCfgMgr';
import { RefDataMgr } from './RefDataMgr';

const ROOT = 'assets/abdesigns/';
const built = contentFiles();
const all = loadContent();

/** Addresses that fail once, the next time that they are requested. */
let lost: string[];
const read = (address: string): string | Uint8Array => {
  if (lost.includes(address)) {
    lost = lost.filter((other) => other !== address);
    throw new Error(`${address}: 503`);
  }
  return built.get(address.slice(ROOT.length))!;
};

const bundle = (root: string): BundleData => {
  const names = [...built.keys()].filter((path) => path.startsWith(`${root}/`));
  return { assets: {}, pictures: {}, pages: [], files: names.map((name) => name.slice(root.length + 1)) };
};
const roots = ['configs', 'firstConfigs', 'bin'];
const documents: Record<string, unknown> = {
  [INDEX_FILE]: Object.fromEntries([['assets/resources', ''], ...roots.map((root) => [ROOT + root, root])]),
  ...Object.fromEntries(roots.map((root) => [root, bundle(root)])),
};

const tip = vi.fn();
const error = vi.spyOn(LOG, 'E').mockImplementation(() => {});
vi.spyOn(console, 'error').mockImplementation(() => {});

beforeEach(async () => {
  SingletonMgr.destoryAllSingle();
  clock.clear();
  tip.mockClear();
  error.mockClear();
  lost = [];
  Object.assign(managers, { Global: { showTip: tip }, LoadMgr, Switch });
  await bundles.start({
    text: async (address) =>
      documents[address] ? JSON.stringify(documents[address]) : (read(address) as string),
    bytes: async (address) => read(address) as Uint8Array,
    image: () => Promise.reject(new Error('there are no pictures')),
  });
});

async function finish(load: Promise<void>): Promise<void> {
  let isDone = false;
  void load.then(() => (isDone = true));
  while (!isDone) await clock.pass(1000);
}

const tables = Object.values(Ref);
const dictionaries = [RefDir.HERO_SKILL, Ref.SKILL_RAW, Ref.ChapAttr, Ref.Hero];

function expectAll(): void {
  const store = RefDataMgr.inst;
  expect(tables.map((table) => store.getRefData(table))).toEqual(
    tables.map((table) => all.getRefData(table)),
  );
  expect(dictionaries.map((table) => store.getRefDic(table))).toEqual(
    dictionaries.map((table) => all.getRefDic(table)),
  );
}

describe.each([
  ['zipped', true, `${ROOT}bin/cfg.bin`],
  ['in separate files', false, `${ROOT}${Ref.Hero}.json`],
  ['in separate files, skill effects too,', false, `${ROOT}${RefDir.HERO_SKILL}skilleffect_2.json`],
])('tables %s', (_, isZipped, file) => {
  beforeEach(() => void (Switch.isUseCFGBin = isZipped));

  test('are loaded once', async () => {
    await finish(RefDataMgr.loadRefConfig());
    expect(RefDataMgr.inst.isLoadAll()).toBe(true);
    expectAll();
    const hero = RefDataMgr.inst.getRefDic(Ref.Hero);
    await finish(RefDataMgr.loadRefConfig());
    expect(RefData.getRefDic(Ref.Hero)).toBe(hero);
    expect(error).not.toHaveBeenCalled();

    SingletonMgr.destoryAllSingle();
    expect(RefData.getRefDic(Ref.Hero), 'after a restart').toBeUndefined();
  });

  test('are requested again until all have come, while the earlier ones are used', async () => {
    await finish(RefDataMgr.loadPreRef());
    lost = [file];
    let isThere = true;
    tip.mockImplementation(() => (isThere = RefDataMgr.inst.getRefData(Ref.Hero) !== undefined));
    await finish(RefDataMgr.loadRefConfig());
    expect(isThere).toBe(true);
    expect(tip.mock.calls).toEqual([['网络连接失败']]);
    expectAll();
  });
});

test('a damaged zip of tables is loaded again', async () => {
  Switch.isUseCFGBin = true;
  const path = 'bin/cfg.bin';
  const whole = built.get(path)!;
  built.set(path, whole.slice(0, 99));
  tip.mockImplementation(() => built.set(path, whole));
  await finish(RefDataMgr.loadRefConfig());
  expectAll();
  tip.mockReset();
});

test('a new player uses the first tables until all have been loaded', async () => {
  Switch.isUseCFGBin = true;
  lost = [`${ROOT}firstConfigs/mergeJson.json`];
  expect(RefData.getRefData(Ref.Hero)).toBeUndefined();
  await finish(RefDataMgr.loadPreRef());
  RefDataMgr.initDuelRef();
  expect(DuelDataMgr.getSkillGUIRef()).toBe(RefDataMgr.inst.getRefDic(RefDir.HERO_SKILL));
  expect(tip).toHaveBeenCalledOnce();
  expect(RefDataMgr.inst.isLoadAll()).toBe(false);
  const has = () => [Ref.Hero, Ref.TowerBattle].map((table) => RefData.getRefData(table) !== undefined);
  expect(has()).toEqual([true, false]);

  const reset = vi.fn();
  managers.BagRef = { inst: { reset } };
  const first = RefDataMgr.inst.getRefDic(Ref.SystemOpen, 'system');
  const loading = RefDataMgr.loadRefConfig();
  expect(RefDataMgr.inst.getRefDic(Ref.SystemOpen)).toBe(first);
  expect(reset).not.toHaveBeenCalled();
  await finish(loading);
  expect(RefData.getRefDic(Ref.SystemOpen, 'system')).not.toBe(first);
  expect(reset).toHaveBeenCalledOnce();
  expectAll();
});

test('clearSimulatorRefData reads the skill effects that a developer has changed', async () => {
  keepTextsIn(new MemoryStore());
  await finish(RefDataMgr.loadPreRef());
  const shipped = RefDataMgr.inst.getRefDic(RefDir.HERO_SKILL);
  RefDataMgr.inst.clearSimulatorRefData();
  expect(RefDataMgr.inst.getRefDic(RefDir.HERO_SKILL)).toBe(shipped);

  managers.configRootPath = '/home/dev/assets';
  const folder = `/home/dev/assets/abdesigns/${RefDir.HERO_SKILL}`;
  textFiles.write(`${folder}1.json`, '[{"id":1,"first":true},{"id":1}]');
  textFiles.write(`${folder}1.json.meta`, '{');
  textFiles.write(`${folder}2.json`, '');
  RefDataMgr.inst.clearSimulatorRefData();
  expect(RefDataMgr.inst.getRefDic(RefDir.HERO_SKILL)).toEqual(new Map([[1, { id: 1, first: true }]]));
});

test('PiecemealCfgMgr finds parameters, names of systems and the systems that open next', async () => {
  const cfg = PiecemealCfgMgr.inst;
  expect([cfg.getConfigDataByEnum(ConfigEnum.HeroClassByStar), cfg.getNextOpenSyssByZz(0)]).toEqual([
    null,
    [],
  ]);
  await finish(RefDataMgr.loadPreRef());
  TextLanguage.setFirstLoad();
  cfg.init();
  expect([cfg.getSysName(1), cfg.getSysName(-7), cfg.getSysRawData(-7)]).toEqual([
    '主城',
    'undefined',
    undefined,
  ]);
  expect(cfg.getCostInfoByEnum(ConfigEnum.HeroClassByStar)).toEqual(
    all.getRefDic(Ref.Config).get(ConfigEnum.HeroClassByStar).parm,
  );

  cfg.sysOpenCfgList = [5, 9, 3, 9, 7].map((pass, system) => ({ ...cfg.getSysRawData(1)!, system, pass }));
  expect(cfg.getNextOpenSyssByZz(5).map(({ system }) => system)).toEqual([4, 1, 3]);
});
