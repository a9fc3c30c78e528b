import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { advance } from '../../../../server/deeds';
import { RechargeType } from '../../../base/Define';
import { Deed } from '../../../base/Deed';
import { DAY_MS, DAY_S, HOUR_S } from '../../../base/durations';
import { PSC } from '../../../base/PSC';
import { SysDefine } from '../../../base/SysDefine';
import { clock } from '../../../engine';
import { GameMgr } from '../../../framework/hub/GameMgr';
import { GameModel } from '../../../models/GameModel';
import { type ModelsGame, startFresh } from '../../../models/testing';
import type { GiftRecord } from './GiftDefine';
import type { ModelGift } from './ModelGift';

const [LEVEL, SUPPLIES, SALE, FREE_PRIVILEGE, PRIVILEGE] = [101, 102, 502, 601, 602];

let game: ModelsGame;
let model: ModelGift;

beforeEach(async () => {
  game = await startFresh();
  game.player.data.role.mlineId = 505;
  game.net.game.server.players.save(game.player);
  await GameModel.inst.MMLine.sendMLineInfo();
  model = GameModel.inst.MGift;
});
afterEach(() => game.end());

const now = () => GameModel.inst.MGlobal.getSecondsTime();
const gift = (gid: number, more: Partial<GiftRecord> = {}): GiftRecord => ({
  gid,
  ts: now(),
  num: 0,
  buyts: 0,
  received: 0,
  ...more,
});
async function send(...gifts: GiftRecord[]): Promise<void> {
  game.net.push(game.player.id, PSC.pGiftInfo, { gifts });
  await clock.pass(0);
}
const idsOf = (giftType: number) => model.getPushGift({ giftType, gid: -1 }).map(({ gid }) => gid);
const ask = async (id: PSC.pGiftBuyFree | PSC.pGiftGetReward, gid: number) =>
  (await GameMgr.inst.sendMsgToServer(id, { gid })).code === 0;
async function pay(type: RechargeType, gid: number, rmb: number): Promise<boolean> {
  const orderId = await GameModel.inst.MCharge.sendCheckRecharge(type, gid);
  return (await GameMgr.inst.sendMsgToServer(PSC.Recharge, { orderId, rmb })).code === 0;
}

test('an offer ends with its time; a bought gift stays until all parts are collected or its days are over', async () => {
  await send(
    gift(LEVEL, { ts: now() - DAY_S + 1 }),
    gift(SUPPLIES, { num: 1, ts: now() - DAY_S, buyts: now() }),
  );
  expect(idsOf(1)).toEqual([LEVEL, SUPPLIES]);
  expect(model.getMinTime(1, LEVEL)).toBe(1);
  await clock.pass(1000);
  expect([idsOf(1), model.isOpenGift(SysDefine.S53)]).toEqual([[SUPPLIES], true]);
  await send(gift(SUPPLIES, { num: 1, buyts: now(), received: 3 }));
  expect([idsOf(1), model.isOpenGift(SysDefine.S53)]).toEqual([[], false]);
  await send(gift(SUPPLIES, { num: 1, buyts: now() - 3 * DAY_S }));
  expect(idsOf(1)).toEqual([]);
  expect([model.getMinTime(1, -1) < 0, model.getMinTime(4, -1) < 0]).toEqual([true, true]);
});

test('a gift that the tables do not know is left out', async () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  await send(gift(77), gift(LEVEL));
  expect(idsOf(1)).toEqual([LEVEL]);
  error.mockRestore();
});

test('a bought gift has one more part to give after each midnight', () => {
  const midnight = GameModel.inst.MGlobal.getZeroTime(now()) + DAY_S;
  const record = gift(PRIVILEGE, { num: 1, buyts: midnight - 60 });
  const time = vi.spyOn(GameModel.inst.MGlobal, 'getSecondsTime');
  const partsAt = (moment: number) => (time.mockReturnValue(moment), model.getGetNum(record));
  expect([-59, 0, 1, DAY_S + 1, 30 * DAY_S].map((after) => partsAt(midnight + after))).toEqual([
    1, 1, 2, 3, 7,
  ]);
  expect(model.getGetNum(gift(PRIVILEGE))).toBe(0);
});

test('gifts that are there at the login open once; later gifts open when the player is free', async () => {
  const open = vi.spyOn(GameMgr.inst, 'sendMsgToCreater').mockResolvedValue(null);
  await send(gift(LEVEL), gift(SUPPLIES), gift(SALE));
  expect(await model.checkOpenForceGift()).toBe(true);
  expect(open.mock.calls.map(([id, param]) => [id, param])).toEqual([[SysDefine.S53, SUPPLIES]]);
  await send(gift(LEVEL), gift(SUPPLIES));
  model.openGiftSys();
  model.openGift();
  expect([await model.checkOpenForceGift(), open.mock.calls.length]).toEqual([false, 1]);

  await send(gift(503), gift(PRIVILEGE));
  await send(gift(801));
  model.openGift();
  model.openGift();
  expect(open.mock.calls.slice(1).map(([id, param]) => [id, param])).toEqual([
    [SysDefine.S55, { giftType: 6, gid: -1 }],
  ]);
});

test('a kind of gifts has a red dot until it is looked at, then only for parts that can be collected', async () => {
  const privileges = { giftType: 6, gid: -1 };
  await send(gift(PRIVILEGE));
  expect(model.getRed(privileges)).toBe(true);
  model.updateInitRed(privileges);
  await send(gift(603));
  expect(model.getRed(privileges)).toBe(false);
  await send(gift(PRIVILEGE, { num: 1, buyts: now() }));
  expect(model.getRed(privileges)).toBe(true);
  // for the types 1 to 4, each gift has its own red dot
  await send(gift(LEVEL), gift(SUPPLIES));
  model.updateInitRed({ giftType: 1, gid: LEVEL });
  expect([LEVEL, SUPPLIES].map((gid) => model.getGiftRed([gift(gid)]))).toEqual([false, true]);
});

test('the newest gift comes first, and a free gift with nothing left today comes last', async () => {
  const free = { num: 1, buyts: now(), received: 1 };
  await send(gift(FREE_PRIVILEGE, free), gift(PRIVILEGE, { ts: now() - HOUR_S }), gift(603));
  expect(idsOf(6)).toEqual([603, PRIVILEGE, FREE_PRIVILEGE]);
});

test('reaching a level brings its offer once; a player beyond that level gets none', async () => {
  const reach = async (level: number) => {
    game.player.data.role.level = level;
    advance(game.player, Deed.playerLevel);
    game.net.game.server.players.save(game.player);
    await clock.pass(0);
  };
  await reach(20);
  expect(idsOf(1)).toEqual([LEVEL]);
  expect(await pay(RechargeType.pGift, LEVEL, 6)).toBe(true);
  await reach(21);
  expect(idsOf(1)).toEqual([]);
  await reach(49);
  expect(idsOf(1)).toEqual([]);
});

test('weekly gifts are there as soon as the player has won the pass that opens them', async () => {
  const counts: number[][] = [];
  for (const pass of [108, 109]) {
    game.player.data.role.mlineId = pass;
    advance(game.player, Deed.pass);
    await clock.pass(0);
    counts.push([idsOf(5).length, idsOf(6).length]);
  }
  expect(counts).toEqual([
    [0, 0],
    [3, 4],
  ]);
});

test('a gift is sold up to its limit, and a free gift pays one part a day', async () => {
  await model.sendInfo();
  expect([idsOf(5).length, idsOf(6).length]).toEqual([3, 4]);
  expect([await pay(RechargeType.pGift, SALE, 6), await pay(RechargeType.pGift, SALE, 6)]).toEqual([
    true,
    true,
  ]);
  expect([await pay(RechargeType.pGift, SALE, 6), idsOf(5).includes(SALE)]).toEqual([false, false]);
  // a gift with a price can't be taken for free, and a gift that was not bought can't be collected
  expect([await ask(PSC.pGiftBuyFree, PRIVILEGE), await ask(PSC.pGiftGetReward, PRIVILEGE)]).toEqual([
    false,
    false,
  ]);

  const before = game.player.data.wallet.diamond;
  const free = () => ask(PSC.pGiftBuyFree, FREE_PRIVILEGE);
  const collect = () => ask(PSC.pGiftGetReward, FREE_PRIVILEGE);
  expect([await free(), await free(), await collect(), await collect()]).toEqual([true, false, true, false]);
  game.net.game.clock.now += DAY_MS;
  // a player who is still online after midnight has his dots updated
  const lights = vi.spyOn(model, 'updateRed');
  await GameMgr.inst.sendMsgToServer(PSC.PlayerSyncData);
  expect(lights).toHaveBeenCalled();
  expect([await collect(), game.player.data.wallet.diamond - before]).toEqual([true, 20]);
});

test('gifts after a lost battle are sold in their order, one a day', async () => {
  const lost = () => model.sendLostGiftInfo();
  await lost();
  expect(model.getLostPreGift()).toEqual([9002, 9003, 9004]);
  expect([await ask(PSC.pGiftBuyFree, 9002), await pay(RechargeType.lostGift, 9002, 6)]).toEqual([
    false,
    false,
  ]);
  expect([await ask(PSC.pGiftBuyFree, 9001), await ask(PSC.pGiftBuyFree, 9001)]).toEqual([true, false]);
  vi.spyOn(GameModel.inst.MNewFirstRechange, 'isLostGiftOver').mockReturnValue(true);
  vi.spyOn(GameModel.inst.MCharge, 'isLostGiftOver').mockReturnValue(true);
  await lost();
  expect(model.getLostGift()).toBe(0);
  game.net.game.clock.now += DAY_MS;
  await lost();
  expect(await pay(RechargeType.lostGift, 9002, 6)).toBe(true);
});
