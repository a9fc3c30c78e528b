import { beforeEach, expect, test, vi } from 'vitest';
import { arrive, command, game, loadSlowly, open, shown, tap, texts, twice } from '../../../tests/ann';
import { pointOf } from '../../../tests/screen';
import { SysDefine } from '../../base/SysDefine';
import { clock, EditBox, touches } from '../../engine';
import { SceneMgr } from '../../framework/ecs/SceneMgr';
import { Global } from '../../framework/hub/Global';
import { DialogEntity } from '../../ui/common/DialogEntity';
import { OrientRateEntity } from '../recruit/OrientRateEntity';

/** Taps all places before the screen opened by the first tap can be shown. */
async function tapAll(...names: string[]): Promise<void> {
  const places = names.map(pointOf);
  for (const at of places) {
    touches.start(1, at);
    await game.pass(30);
    touches.end(1, at);
    await game.pass(30);
  }
  await game.pass(5000);
}

const above = (): string[] =>
  game.screens().flatMap(({ csSign }) => (csSign === 'MainEntity' ? [] : [csSign]));

beforeEach(() => arrive({ mlineId: 1208, level: 60 }));

test.each<[from: number, first: string, second: string, opened: string[], back: string]>([
  [SysDefine.S5, 'gate_arena', 'gate_arena', ['ArenaEntryEntity'], 'OutCityEntity'],
  [SysDefine.S5, 'gate_maze', 'gate_daily', ['DailyCopyEntity'], 'OutCityEntity'],
  [SysDefine.S1, 'market', 'market', ['ShopMainEntity'], 'MainCityEntity'],
  [SysDefine.S1, 'wishTree', 'market', ['ShopMainEntity'], 'MainCityEntity'],
  [SysDefine.S1, 'system7', 'system6', ['TaskEntity'], 'MainCityEntity'],
  [SysDefine.S1, 'market', 'btnHero', [], 'HeroMainEntity'],
  [SysDefine.S15, 'btnAltar', 'close', [], 'MainCityEntity'],
])(
  'on S%i, quick taps on %s and %s lead to one screen, and back',
  async (from, first, second, opened, back) => {
    await open(from);
    loadSlowly();
    await tapAll(first, second);
    expect([above(), game.top()]).toEqual([opened, opened[0] ?? back]);
    if (opened.length > 0) await tap('close');
    expect([above(), game.top()]).toEqual([[], back]);
  },
);

test('a screen that another one has replaced opens when it is tapped for again', async () => {
  await open(SysDefine.S1);
  loadSlowly();
  const { bindsyser } = game.hub;
  const dispatch = bindsyser.dispatch.bind(bindsyser);
  // Replaces a screen by one without a system id.
  vi.spyOn(bindsyser, 'dispatch').mockImplementation(async (sysId, ...how) =>
    sysId === SysDefine.S6
      ? SceneMgr.inst.activeEnv!.addEntityToStage(OrientRateEntity)
      : dispatch(sysId, ...how),
  );
  await tapAll('system7', 'system6', 'system7');
  expect(above()).toEqual(['BagEntity']);
});

test.each([0, 200])(
  'of two dialogs opened within %i ms the last one stays, and the first is closed once without an answer',
  async (gap) => {
    await open(SysDefine.S1);
    const { bindsyser } = game.hub;
    const dispatch = bindsyser.dispatch.bind(bindsyser);
    const unanswered: number[] = [];
    vi.spyOn(bindsyser, 'dispatch').mockImplementation((sysId) =>
      dispatch(SysDefine.Dialog, { content: `ask ${sysId}`, onCloseCb: () => unanswered.push(sysId) }),
    );
    // Delays the dialog, as the picture of the screens below does.
    vi.spyOn(DialogEntity.prototype, 'onShowBefore').mockImplementation(function (this: DialogEntity) {
      this.showAfter(clock.sleep(500));
    });
    for (const at of ['system7', 'system6'].map(pointOf)) {
      touches.start(1, at);
      touches.end(1, at);
      await game.pass(gap);
    }
    await game.pass(1000);
    expect([above(), texts().includes('ask 6'), unanswered]).toEqual([['DialogEntity'], true, [7]]);
  },
);

test.each(['btEmbattle', 'close'])(
  'a fight that is loading is not given up for a tap on %s',
  async (other) => {
    await open(SysDefine.S3);
    await tap('start');
    loadSlowly();
    await tapAll('btFight', other);
    expect(above()).toEqual(['DuelView']);
  },
);

test('the second tap of a double tap does nothing on the screen that the first one has opened', async () => {
  await open(SysDefine.S1);
  await twice('trophy');
  expect(above()).toEqual(['RankMainCityEntity']);
  await tap('card1');
  expect(above()).toEqual(['RankMainCityEntity', 'RankTabMainEntity']);
});

test('a screen that comes up again ignores touches for a moment', async () => {
  for (const sysId of [SysDefine.S7, SysDefine.S6]) await open(sysId);
  const at = pointOf('liTask');
  touches.start(1, at);
  touches.end(1, at);
  Global.open(SysDefine.S7);
  await game.pass(50);
  const { csSign, node } = game.screens().at(-1)!;
  const hears = (): boolean => touches.start(1, at).some((one) => one.isInside(node));
  expect([csSign, hears()]).toEqual(['BagEntity', false]);
  // A tap after the player has seen the screen counts.
  await game.pass(300);
  expect(hears()).toBe(true);
});

test('a double tap shows no refusal of what its first tap has done', async () => {
  await command('friends 3');
  await open(SysDefine.S11);
  await twice('giveAll');
  expect([texts().includes('礼物已送出'), texts().includes('没有好友可以赠送了')]).toEqual([true, false]);
  await tap('giveAll');
  expect(texts()).toContain('没有好友可以赠送了');

  await open(SysDefine.S10);
  shown('foot').findComponents(EditBox)[0]!.text = '你好';
  await twice('send');
  const isRefused = () => texts().some((text) => text.startsWith('说话太快了'));
  expect([texts().includes('你好'), isRefused()]).toEqual([true, false]);
  await tap('send');
  expect(isRefused()).toBe(true);
});

test('a double tap on the way back closes only one screen', async () => {
  await open(SysDefine.S15);
  await tap('btnAltar');
  await twice('close');
  expect(game.top()).toBe('ExoticWorldMainEntity');
  await tap('close');
  expect(game.top()).toBe('MainCityEntity');
});

test('the town takes touches while a window above it closes', async () => {
  await open(SysDefine.S47);
  await tapAll('close', 'market');
  expect(above()).toEqual(['ShopMainEntity']);
});
