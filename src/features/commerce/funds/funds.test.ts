import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { FundType, RechargeType } from '../../../base/Define';
import { DAY_MS } from '../../../base/durations';
import { PSC } from '../../../base/PSC';
import { SysDefine } from '../../../base/SysDefine';
import { clock } from '../../../engine';
import { GameMgr } from '../../../framework/hub/GameMgr';
import { GameModel } from '../../../models/GameModel';
import { type ModelsGame, startFresh } from '../../../models/testing';
import { GameRedModel } from '../../../navigation/GameRedModel';
import { Red } from '../../../navigation/Red';
import { ViewTreeMgr } from '../../../navigation/ViewTreeMgr';
import { RewardType } from './FundDefine';
import { FundHelper, type FundOffer } from './FundHelper';
import type { ModelFund } from './ModelFund';

const { Reward, Ing, Rewarded } = RewardType;
const MONDAY = 4 * DAY_MS;

let game: ModelsGame;
let model: ModelFund;

beforeEach(async () => {
  game = await startFresh();
  const { role } = game.player.data;
  [role.mlineId, role.level] = [505, 20];
  game.net.game.server.players.save(game.player);
  const models = GameModel.inst;
  await models.MMLine.sendMLineInfo();
  game.net.push(game.player.id, PSC.PlayerLvExp, { level: 20, exp: 0 });
  await clock.pass(0);
  model = models.MFund;
  await model._sendReq();
});
afterEach(() => game.end());

const { growFundOpen, growFundBuyTab } = Red.keys;
const isLit = (key: number) => ViewTreeMgr.inst.redTree.getRedState(key, 'redOpen');
const isStepLit = (id: number) =>
  ViewTreeMgr.inst.redTree._getNode(`growFundReward${id}`)?.isRed('redOpen') ?? false;
async function buy(type: FundType): Promise<boolean> {
  const orderId = await GameModel.inst.MCharge.sendCheckRecharge(RechargeType.Fund, type);
  const { code } = await GameMgr.inst.sendMsgToServer(PSC.Recharge, { orderId, rmb: 30 });
  return code === 0;
}
const take = async (type: FundType, idx: number) =>
  (await GameMgr.inst.sendMsgToServer(PSC.fundGet, { ftype: type, idx })).code === 0;

test('a fund can be bought once, and each reached step pays once', async () => {
  const diamonds = () => game.player.data.wallet.diamond;
  const before = diamonds();
  expect([await take(FundType.Grow, 1), await buy(FundType.Grow), await buy(FundType.Grow)]).toEqual([
    false,
    true,
    false,
  ]);
  expect([isStepLit(1), isStepLit(3), isStepLit(4)]).toEqual([true, true, false]);
  expect([await take(FundType.Grow, 1), await take(FundType.Grow, 1), await take(FundType.Grow, 4)]).toEqual([
    true,
    false,
    false,
  ]);
  expect([diamonds() - before, isStepLit(1)]).toEqual([100, false]);
  const states = FundHelper.getGrowRewards().map(({ cfg, rewardType }) => [cfg.id, rewardType]);
  expect([states[0], states[1], states[2], states.at(-1)]).toEqual([
    [2, Reward],
    [3, Reward],
    [4, Ing],
    [1, Rewarded],
  ]);
});

test("a fund can't be bought before its system is open", async () => {
  expect([await buy(FundType.Beast), await buy(9 as FundType)]).toEqual([false, false]);
  game.player.data.role.mlineId = 101;
  game.net.game.server.players.save(game.player);
  expect([await buy(FundType.Grow), await buy(FundType.Tower)]).toEqual([false, false]);
});

test('a fund is offered at the moment a step is reached, with all rewards reached so far', () => {
  const open = vi.spyOn(GameMgr.inst, 'sendMsgToCreater').mockResolvedValue(null);
  const level = vi.spyOn(GameModel.inst.MRole, 'level', 'get').mockReturnValue(50);
  FundHelper.onRoleLvGuide();
  const [sysId, offer] = open.mock.lastCall as unknown as [number, FundOffer];
  expect([sysId, offer.type]).toEqual([SysDefine.FundGuide, FundType.Grow]);
  expect(offer.reward.map(({ proId, num }) => [proId, num])).toEqual([
    [37, 300],
    [21, 1700],
  ]);
  open.mockClear();
  level.mockReturnValue(51);
  FundHelper.onRoleLvGuide();
  expect(open).not.toHaveBeenCalled();
});

test("a fund's red dot shows once a day before the purchase, and after it until the player looks", async () => {
  vi.spyOn(GameModel.inst.MGlobal, 'getServerTime').mockReturnValue(MONDAY);
  const { MFund } = GameRedModel.inst;
  expect(isLit(growFundBuyTab)).toBe(true);
  MFund.closeBuy(FundType.Grow);
  await model._sendReq();
  expect(isLit(growFundBuyTab)).toBe(false);
  vi.spyOn(GameModel.inst.MGlobal, 'getServerTime').mockReturnValue(MONDAY + DAY_MS);
  await model._sendReq();
  expect(isLit(growFundBuyTab)).toBe(true);

  await buy(FundType.Grow);
  await model._sendReq();
  expect(isLit(growFundOpen)).toBe(true);
  MFund.closeOpen(FundType.Grow);
  expect(isLit(growFundOpen)).toBe(false);
  await take(FundType.Grow, 1);
  await model._sendReq();
  expect(isLit(growFundOpen)).toBe(false);
});

test('the stone fund lights the red dot of a step as soon as its pass is won', async () => {
  expect(await buy(FundType.Stone)).toBe(true);
  const isStoneLit = () => ViewTreeMgr.inst.redTree._getNode('stoneFundReward2')?.isRed('redOpen') ?? false;
  expect(isStoneLit()).toBe(false);
  game.player.data.role.mlineId = 509;
  game.net.game.server.players.save(game.player);
  await GameModel.inst.MMLine.sendMLineInfo();
  expect(isStoneLit()).toBe(true);
});
