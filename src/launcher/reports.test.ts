import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { carriers } from '../engine/net/carriers';
import { reportError, setErrorReport } from '../engine/scene/errors';
import { clock } from '../engine/time/Clock';
import { AnalyticsClient } from './AnalyticsClient';
import { GameCFG } from './GameCFG';
import type { ServerEntry } from './login/ServerEntry';
import { page } from './page';
import { parts } from './parts';
import { SubmitRoleType } from './SubmitRoleType';
import { Switch } from './Switch';
import { TaEvent } from './TaEvent';
import { TaReport } from './TaReport';
import { TOTA } from './TaUtil';
import { baseData, TriggerLogic } from './TgPoint';
import { ToError } from './ToError';

const submit = vi.fn();
let client: AnalyticsClient;

beforeEach(() => {
  clock.clear();
  submit.mockClear();
  parts.App = { CODE: 4 };
  parts.Agent = { submit, getSwitch: () => false, setFrameRate: () => {} };
  parts.MainMgr = {
    getInstance: () => ({
      loginData: {
        playerId: 5,
        newPlayer: 1,
        getSelectSID: () => '3',
        getServerBySID: () => ({ name: '青溪镇' }) as ServerEntry,
        setServerListInfo: () => {},
      },
    }),
  };
  parts.GameModel = {
    inst: {
      MRole: { playerId: 5, username: 'ann', level: 9, vip: 2, power: 700, createTime: 11 },
      MMBag: { diamond: 60 },
      MGuide: { finish: true },
      MGlobal: { getServerTime: () => 12_000 },
    },
  };
  client = TaReport.init();
});
afterEach(() => {
  for (const name of ['launchData', 'G_IP', 'qdsign'] as const) delete page[name];
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  setErrorReport();
});

/** The last event that the analytics received: its name and its own properties */
function lastEvent(): unknown {
  const { name, properties } = client.events.pop() ?? {};
  if (!name) return null;
  const { codeId, cli_version, distinctId: _distinct, deviceId: _device, ...own } = properties!;
  expect([codeId, cli_version]).toEqual([4, 'v1.1.19.41438']);
  return [name, own];
}

const role = {
  playerId: 5,
  nickName: 'ann',
  level: 9,
  sid: 3,
  sname: '青溪镇',
  time: 12_000,
  vipLevel: 2,
  diamond: 60,
  isNew: 1,
  power: 700,
  isFinishGuide: true,
  roleCTime: 11,
  passId: 0,
  passName: 0,
  result: -1,
  step: -1,
};

test.each([
  [TaEvent.enter_game, {}, null, [SubmitRoleType.enterGame, role]],
  [TaEvent.main_city, {}, ['main_city', {}], [SubmitRoleType.arriveFirstScene, role]],
  [
    TaEvent.guide,
    { isFinishGuide: false, id: 1 },
    ['guide', { isFinishGuide: false, id: 1 }],
    [SubmitRoleType.newcomerStart, { isFinishGuide: false, id: 1 }],
  ],
  [TaEvent.duel_result, { passId: 101, result: 1 }, ['duel_result', { passId: 101, result: 1 }], null],
  [TaEvent.first_duel_downend, {}, ['first_duel_downend', {}], null],
  [TaEvent.FD_Set, { fdCount: '1', fdDone: '0' }, ['FD_Set', { fdCount: '1', fdDone: '0' }], null],
])('the game reports event %i', (event, data, sent, submitted) => {
  TOTA(event, data);
  expect(lastEvent()).toEqual(sent);
  expect(submit.mock.calls).toEqual(submitted ? [submitted] : []);
});

test('the launch reports what it knows, and results are converted for the platform', () => {
  TriggerLogic(TaEvent.connect_server, baseData({ playerId: 8 }));
  expect(lastEvent()).toEqual(['connect_server', { server_id: 3 }]);
  expect(submit).toHaveBeenLastCalledWith(
    SubmitRoleType.enterServer,
    expect.objectContaining({ playerId: 8, sname: '青溪镇', result: -1 }),
  );
  TriggerLogic(TaEvent.login_account_fail, { extData: 'timeout' });
  expect(lastEvent()).toEqual(['login_account_fail', { login_fail: 'timeout' }]);
  const results = [1, 2, -2, 0].map((result) => {
    const data = { result };
    TriggerLogic(TaEvent.pass_end, data);
    return data.result;
  });
  expect(results).toEqual([2, 3, 1, 0]);
});

test("every event names the player, and the player's origin is sent once", () => {
  page.launchData = { ad_id: 'a', aid: 'b', channel: 'c', scene: 's' };
  client = TaReport.init();
  expect(client.userProperties).toMatchObject({
    ad_id: 'a',
    channel: 'c',
    scene: 's',
    cp_channel: 'vemo',
    rlease: false,
  });
  expect(client.userProperties).not.toHaveProperty('aid');
  expect(GameCFG.channel).toBe('c');
  TaReport.Login(5, 'open');
  TaReport.upload(TaEvent.main_city);
  expect(client.events[0]).toMatchObject({
    account: '5',
    properties: { account_id: 5, open_id_new: 'open', qd_channel: '' },
  });
  const device = TaReport.getDeviceId();
  TaReport.init();
  expect(TaReport.getDeviceId()).toBe(device);
});

test('AnalyticsClient sends events together and once, also after a failed request', async () => {
  const { http } = carriers;
  const got: string[][] = [];
  const answers = [500, 200, 200];
  carriers.http = async ({ body }) => {
    const { appId, events } = JSON.parse(body!) as { appId: string; events: { name: string }[] };
    got.push([appId, ...events.map(({ name }) => name)]);
    return { status: answers.shift()!, text: '' };
  };
  const sender = new AnalyticsClient('app', 'http://events');
  sender.track('a');
  sender.track('b');
  await clock.pass(1000);
  sender.track('c');
  await clock.pass(20_000);
  sender.track('d');
  await clock.pass(20_000);
  carriers.http = http;
  expect(got).toEqual([
    ['app', 'a', 'b'],
    ['app', 'a', 'b', 'c'],
    ['app', 'd'],
  ]);
});

test('errors of one kind are reported eleven times, then one per 300 ms', () => {
  page.G_IP = true;
  ToError.init();
  for (let i = 0; i < 12; i++) {
    ToError.upError2TA(1, `error ${i}`);
    clock.advance(10);
  }
  expect(client.events).toHaveLength(11);
  clock.advance(280);
  ToError.upError2TA(1, 'later');
  expect(client.events.at(-1)).toMatchObject({
    name: 'cl_err',
    properties: { c_err: 'later', c_pid: 5, c_platform: 'unknown' },
  });
  for (let i = 0; i < 30; i++) ToError.upError2TA(2 + (i % 2), 'in turn');
  expect(client.events).toHaveLength(42);
  delete page.G_IP;
  ToError.upError2TA(1, 'unwanted');
  expect(client.events).toHaveLength(42);
});

test('an error heard by several listeners is reported once, and a failing report makes no new error', () => {
  const written = vi.spyOn(console, 'error').mockImplementation(() => {});
  const window = Object.assign(new EventTarget(), { onerror: null as OnErrorEventHandler });
  vi.stubGlobal('window', window);
  page.G_IP = true;
  ToError.init();
  ToError.init();
  const tell = (type: string, fields: object) => window.dispatchEvent(Object.assign(new Event(type), fields));
  const error = Object.assign(new Error('broken'), { stack: 'broken at x' });
  window.onerror!('Uncaught broken', '', 1, 1, error);
  tell('error', { message: 'Uncaught broken' });
  tell('error', { message: 'seen by no handler' });
  tell('unhandledrejection', { reason: undefined });
  reportError(error);
  const texts = ['broken at x', 'seen by no handler', 'undefined', 'broken at x'];
  expect(client.events.map(({ properties }) => properties.c_err)).toEqual(texts);
  expect(written).toHaveBeenCalledTimes(4);

  Switch.LOG = 0;
  parts.MainMgr = null!;
  reportError(error);
  expect(written).toHaveBeenCalledTimes(5);
  Switch.LOG = 15;
});
