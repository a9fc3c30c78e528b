import { afterEach, beforeEach, expect, test } from 'vitest';
import { ATYPE } from '../../../base/ATYPE';
import { RechargeType } from '../../../base/Define';
import { PSC } from '../../../base/PSC';
import { clock } from '../../../engine';
import { GameMgr } from '../../../framework/hub/GameMgr';
import { GameModel } from '../../../models/GameModel';
import { type ModelsGame, startFresh } from '../../../models/testing';
import { ViewTreeMgr } from '../../../navigation/ViewTreeMgr';
import { eGiftState, type ModelLimitGift } from './ModelLimitGift';

const { CanBuy, Buyed, Locked } = eGiftState;

let game: ModelsGame;
let model: ModelLimitGift;

beforeEach(async () => {
  game = await startFresh();
  model = GameModel.inst.MLimitGift;
  await GameMgr.inst.sendMsgToServer(PSC.Cmdline, { text: `activity ${ATYPE.Timelimitedgift}` });
  await clock.pass(0);
});
afterEach(() => game.end());

const states = () => [1, 2, 3, 4].map((id) => model.getGiftState(id));
const isLit = () => ViewTreeMgr.inst.redTree._getNode('system105')?.isRed('redOpen') ?? false;
async function pay(id: number, rmb: number): Promise<boolean> {
  const orderId = await GameModel.inst.MCharge.sendCheckRecharge(
    RechargeType.LimitGift,
    id,
    model.getActId(),
  );
  return (await GameMgr.inst.sendMsgToServer(PSC.Recharge, { orderId, rmb })).code === 0;
}

test('taking a limited gift unlocks the next one', async () => {
  await model.sendLimitGiftInfo();
  expect([states(), isLit()]).toEqual([[CanBuy, Locked, Locked, Locked], true]);
  expect([await pay(2, 6), (await model.sendLimitGiftFree(3)).code === 0]).toEqual([false, false]);
  await model.sendLimitGiftFree(1);
  expect([states(), isLit(), model.getDefaultSelectId()]).toEqual([
    [Buyed, CanBuy, Locked, Locked],
    false,
    [2, 1],
  ]);
  // a gift with a price can't be taken for free
  expect((await model.sendLimitGiftFree(2)).code).not.toBe(0);
  expect([await pay(2, 6), await pay(2, 6)]).toEqual([true, false]);
  expect([states(), isLit()]).toEqual([[Buyed, Buyed, CanBuy, Locked], true]);
});

test('the red dot of limited gifts goes out when their event ends', async () => {
  await model.sendLimitGiftInfo();
  const aid = model.getActId();
  game.net.push(game.player.id, PSC.ActivityClose, { aid, atype: ATYPE.Timelimitedgift });
  await clock.pass(0);
  expect(isLit()).toBe(false);
});

test('limited gifts that were skipped can still be taken', () => {
  model.buys = [1, 3];
  expect(states()).toEqual([Buyed, CanBuy, Buyed, CanBuy]);
  model.buys = model.getCfgArr().map(({ id }) => id);
  expect([model.isAllBuyed(), model.getDefaultSelectId()]).toEqual([true, [6, 5]]);
});
