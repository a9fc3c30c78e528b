import { beforeEach, expect, test } from 'vitest';
import { systemNames } from '../../../content/text/system';
import { ASSET } from '../../../src/base/ASSET';
import { ATYPE } from '../../../src/base/ATYPE';
import { RechargeType } from '../../../src/base/Define';
import { Deed } from '../../../src/base/Deed';
import { DAY_MS, HOUR_MS, WEEK_MS } from '../../../src/base/durations';
import { PSC } from '../../../src/base/PSC';
import { SysDefine } from '../../../src/base/SysDefine';
import { advance } from '../../deeds';
import { heldOf } from '../../items/bag';
import { TestClient, testServer } from '../../testing';

let game: ReturnType<typeof testServer>;
let ann: TestClient;
beforeEach(() => {
  game = testServer();
  ann = new TestClient(game.server).login('ann');
  ann.player.data.role.mlineId = 505;
  game.server.players.save(ann.player);
  ann.ask(PSC.ServerPush);
});

const held = (proId: ASSET, subId = 0) => heldOf(ann.player, proId, subId);
/** Whether an offer can be bought at that price. */
function buys(ctype: RechargeType, cid: number, yuan: number): boolean {
  const orderId = ann.ask(PSC.CheckRecharge, { ctype, cid }).body?.orderId;
  return Boolean(orderId) && ann.ask(PSC.Recharge, { orderId, rmb: yuan }).code === 0;
}

test('the first recharge unlocks one reward a day, and a hundred yuan unlock those of the second offer', () => {
  const takes = (id: number, index: number) => ann.ask(PSC.TyroNewGain, { id, index }).code === 0;
  expect(takes(1, 1)).toBe(false);
  expect([buys(RechargeType.NewTyro, 1, 6), buys(RechargeType.NewTyro, 1, 6)]).toEqual([true, false]);
  expect([takes(1, 1), takes(1, 1), takes(1, 2)]).toEqual([true, false, false]);
  game.clock.now += DAY_MS;
  expect([takes(1, 2), takes(1, 8)]).toEqual([true, false]);
  expect(takes(2, 1)).toBe(false);
  buys(RechargeType.Recharge, 4, 128);
  expect([takes(2, 1), takes(2, 2)]).toEqual([true, false]);
  expect(ann.ask(PSC.TyroNewInfo).body!.infos.map(({ num, aRmb }) => [num, aRmb])).toEqual([
    [2, 134],
    [1, 134],
  ]);
});

test("the newcomers' hero is sold for three days; its buyer takes one reward a day, in order", () => {
  expect(ann.pushed(PSC.TyroInfo)).toMatchObject([{ bought: 0 }]);
  const takes = (index: number) => ann.ask(PSC.TyroGain, { index }).code === 0;
  expect(takes(0)).toBe(false);
  expect([buys(RechargeType.Tyro, 1, 30), buys(RechargeType.Tyro, 1, 30)]).toEqual([true, false]);
  expect([takes(1), takes(0), takes(1)]).toEqual([false, true, false]);
  game.clock.now += 5 * DAY_MS;
  expect(takes(1)).toBe(true);
  ann = new TestClient(game.server).login('bob');
  ann.player.data.role.mlineId = 505;
  ann.ask(PSC.ServerPush);
  game.clock.now += 3 * DAY_MS;
  expect(buys(RechargeType.Tyro, 1, 30)).toBe(false);
});

test('daily packages can be had once a day, and three of them bring a bonus', () => {
  const takesFree = () => ann.ask(PSC.DailyChargeFree, { id: 1 }).code === 0;
  const takesBonus = () => ann.ask(PSC.DailyChargeAward).code === 0;
  expect([takesFree(), takesFree(), takesBonus()]).toEqual([true, false, false]);
  expect([buys(RechargeType.DailyChargeAll, 0, 15), buys(RechargeType.DailyCharge, 2, 6)]).toEqual([
    true,
    false,
  ]);
  game.clock.now += DAY_MS;
  expect([takesBonus(), takesBonus()]).toEqual([true, false]);
  expect([buys(RechargeType.DailyCharge, 2, 6), buys(RechargeType.DailyChargeAll, 0, 15)]).toEqual([
    true,
    false,
  ]);
  expect(ann.ask(PSC.DailyChargeInfo).body).toMatchObject({ ids: [2], num: 1 });
});

test('a letter brings the daily parts of a bought gift that were not collected in their time, once', () => {
  const [gid, parts] = [602, 7];
  ann.ask(PSC.pGiftInfo);
  expect([buys(RechargeType.pGift, gid, 12), ann.ask(PSC.pGiftGetReward, { gid }).code]).toEqual([true, 0]);
  game.clock.now += 8 * DAY_MS;
  ann.ask(PSC.pGiftInfo);
  ann.ask(PSC.pGiftInfo);
  const letters = ann.pushed(PSC.MailPush).flatMap(({ mds }) => mds);
  const ofGifts = letters.filter(({ title }) => title?.includes(systemNames[SysDefine.S55]));
  expect(ofGifts).toMatchObject([{ attachment: [{ proId: ASSET.zhs, num: parts - 1 }] }]);
});

test('the Charge18 activity counts only payments made while it runs, and pays its reward once', () => {
  buys(RechargeType.Recharge, 1, 6);
  ann.ask(PSC.Cmdline, { text: `activity ${ATYPE.Charge18} 3` });
  const { aid } = ann.player.data.activities.find(({ atype }) => atype === ATYPE.Charge18)!;
  const takes = () => ann.ask(PSC.ActCharge18Award, { aid }).code === 0;
  expect(ann.ask(PSC.ActCharge18Info, { aid }).body).toMatchObject({ num: 0, isGet: -1 });
  buys(RechargeType.Recharge, 1, 6);
  expect(takes()).toBe(false);
  buys(RechargeType.Recharge, 2, 30);
  expect([takes(), takes()]).toEqual([true, false]);
});

test.each([
  ['the day', 101, 102, 6, DAY_MS],
  ['the week', 201, 202, 30, WEEK_MS],
  ['the month', 301, 302, 128, 31 * DAY_MS],
])(
  'offers of %s sell out at their limit and come back with the next period',
  (_what, free, paid, yuan, period) => {
    const takes = () => ann.ask(PSC.getTehuiGift, { id: free }).code === 0;
    const buysIt = () => buys(RechargeType.TeHui, paid, yuan);
    const both = () => [takes(), takes(), buysIt(), buysIt(), buysIt()];
    expect(both()).toEqual([true, false, true, true, false]);
    game.clock.now += period;
    expect(both()).toEqual([true, false, true, true, false]);
    expect(ann.ask(PSC.getTehuiGift, { id: paid }).code).not.toBe(0);
  },
);

test('coins are free every eight hours, and can be bought three times a day', () => {
  const gains = (idx: number) => {
    const before = held(ASSET.coin);
    ann.ask(PSC.BuyCoin, { idx });
    return held(ASSET.coin) > before;
  };
  expect([gains(1), gains(1)]).toEqual([true, false]);
  game.clock.now += 8 * HOUR_MS;
  expect(gains(1)).toBe(true);
  const diamonds = held(ASSET.diamond);
  expect([gains(2), gains(2), gains(2), gains(2), gains(4)]).toEqual([true, true, true, false, false]);
  expect(diamonds - held(ASSET.diamond)).toBe(120);
});

test('an ad ticket pays for one ad reward, and all ad rewards share a daily limit', () => {
  const AD_TICKET = 26;
  ann.ask(PSC.Cmdline, { text: `give 1 ${AD_TICKET} 1` });
  const count = () => ann.ask(PSC.advInfo).body!.advCount;
  expect([ann.ask(PSC.costAdvItem).code === 0, ann.ask(PSC.costAdvItem).code === 0]).toEqual([true, false]);
  ann.ask(PSC.addXiaoStep);
  expect(count()).toBe(1);
  expect(ann.ask(PSC.AdvVipSkip).code).not.toBe(0);
  const answers = Array.from({ length: 20 }, () => {
    // Steps for advertisements have a limit of their own, which does not matter here.
    ann.player.data.ads.dayStep = 0;
    return ann.ask(PSC.addXiaoStep).code === 0;
  });
  expect([answers.filter(Boolean).length, count()]).toEqual([19, 20]);
});

test('the shop has one free piece of equipment a day, which stays the same while the player advances', () => {
  const pieces = () =>
    ann
      .ask(PSC.ShopDetail, { shopId: 101 })
      .body!.goods.map(({ goodsId }) => goodsId)
      .filter((id) => id < 101_190);
  const takes = (goodsId: number) => ann.ask(PSC.ShopBuy, { shopId: 101, goodsId, num: 1 }).code === 0;
  for (let day = 0; day < 5; day++) {
    const [piece = 0, ...more] = pieces();
    ann.player.data.role.mlineId += 100;
    expect([more, pieces(), takes(piece), takes(piece)]).toEqual([[], [piece], true, false]);
    game.clock.now += DAY_MS;
  }
});

test('reaching the pass that opens pills puts them into the shop at once', () => {
  const sells = (goods: { goodsId: number }[]) => goods.some(({ goodsId }) => goodsId === 101_203);
  expect(sells(ann.ask(PSC.ShopDetail, { shopId: 101 }).body!.goods)).toBe(false);
  ann.player.data.role.mlineId = 803;
  advance(ann.player, Deed.pass);
  expect(ann.pushed(PSC.ShopDetail).map(({ goods }) => sells(goods))).toEqual([true]);
});
