import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { SysDefine } from '../base/SysDefine';
import { PiecemealCfgMgr } from '../config/PiecemealCfgMgr';
import { Global } from '../framework/hub/Global';
import { Switch } from '../launcher/Switch';
import { GameModel } from '../models/GameModel';
import { ModelsGame } from '../models/testing';
import { SystemOpen } from './SystemOpen';
import { ViewTreeMgr } from './ViewTreeMgr';

const row = (system: number, Role_level: number, pass: number) => ({
  system,
  system_name: 7104000 + system,
  Role_level,
  pass,
  icon: '',
  advance: 0,
  mwIcon: '',
});

beforeAll(() => new ModelsGame().start());
afterEach(() => vi.restoreAllMocks());
beforeEach(() => {
  Object.assign(Switch, { isReCharge: true, exchangeCodeSw: true });
  const rows = new Map(
    [row(2, 0, 0), row(17, 10, 205), row(63, 12, 0), row(34, 0, 0), row(41, 0, 0), row(57, 0, 0)].map(
      (entry) => [entry.system, entry],
    ),
  );
  vi.spyOn(PiecemealCfgMgr.inst, 'getSysRawData').mockImplementation((id) => rows.get(id));
  vi.spyOn(GameModel.inst.MOrient, 'openByVipLv').mockReturnValue(3);
});

interface Player {
  level?: number;
  vip?: number;
  passed?: number;
  sells?: boolean;
}
const play = ({ level = 1, vip = 0, passed = 0, sells = true }: Player): void => {
  const { MRole, MMLine } = GameModel.inst;
  vi.spyOn(MRole, 'level', 'get').mockReturnValue(level);
  vi.spyOn(MRole, 'vip', 'get').mockReturnValue(vip);
  vi.spyOn(MMLine, 'getLowPassedId').mockReturnValue(passed);
  Switch.isReCharge = sells;
};

test.each<[what: string, sysId: number, player: Player, tip: string]>([
  ['a screen', -9973, {}, ''],
  ['a system without conditions', 2, {}, ''],
  ['an early system at its level', 63, { level: 12 }, ''],
  ['an early system for a good customer', 63, { vip: 3 }, ''],
  ['one whose neighbour is open', 17, { level: 12 }, ''],
  ['a payment', 34, {}, ''],
  ['a payment while nothing is sold', 34, { sells: false }, 'silent'],
  ['a war out of season', 57, {}, '3020024'],
  ['a level and a customer', 63, { level: 2 }, '30215'],
  ['a level while nothing is sold', 63, { level: 2, sells: false }, '30202'],
  ['a pass and a customer', 17, { level: 11 }, '30214'],
])('checkSysOpen says whether a system is open, and why not: %s', (_, sysId, player, tip) => {
  play(player);
  const byText = vi.spyOn(Global, 'showTip').mockImplementation(() => {});
  const byId = vi.spyOn(Global, 'showTipId').mockImplementation(() => {});
  expect(SystemOpen.checkSysOpen(sysId, true)).toBe(tip === '');
  const said = [...byId.mock.calls.flat(), ...byText.mock.calls.flat()].join();
  if (tip === '' || tip === 'silent') expect(said).toBe('');
  else if (tip === '3020024') expect(said).toBe(tip);
  else expect(said).toBe(SystemOpen.getStr(sysId));
});

test('the way to a screen starts at its topmost host', () => {
  ViewTreeMgr.inst.sysIdTree.buildTreeByUrl(['-9973.3', '-9973.30', '30.30', '45.74', '74.41']);
  const chainOf = (id: number) => ViewTreeMgr.inst.sysIdTree.getSysIdParents(id);
  expect([chainOf(SysDefine.S41), chainOf(30), chainOf(7)]).toEqual([[45, 74, 41], [-9973, 30], [7]]);
});
