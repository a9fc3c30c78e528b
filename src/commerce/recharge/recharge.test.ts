import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type Game, play, shown, texts } from '../../../tests/play';
import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { GameModel } from '../../models/GameModel';
import { ViewTreeMgr } from '../../navigation/ViewTreeMgr';
import { StateView } from '../../ui/display/StateView';
import { RightState, VipDecUI } from '../vip/VipDecUI';
import { VipUI } from '../vip/VipUI';
import { ChargeItem } from './ChargeItem';

let game: Game;
const error = vi.spyOn(console, 'error');

beforeEach(async () => {
  game = await play();
  await game.login('ann');
  player().data.role.mlineId = 505;
  player().data.vip.exp = 300;
  await game.load();
  await game.enter();
  error.mockClear();
});
afterEach(() => expect(error.mock.calls).toEqual([]));

const player = () => game.net.server.players.get(10001)!;
async function open(sysId: number): Promise<void> {
  void game.hub.sendMsgToCreater(sysId);
  await game.pass(800);
}

/** Confirms the payment and looks at the rewards. */
async function pay(): Promise<void> {
  await game.pass(500);
  await game.tap('confirm');
  await game.pass(800);
  expect(game.top()).toBe('RewardViewEntity');
  await game.tap('confirm');
  await game.pass(500);
}

test('a pack of diamonds is paid, and lifts the VIP level as soon as its points suffice', async () => {
  await open(SysDefine.S34);
  const rows = shown('charge_main').findComponents(ChargeItem);
  const { diamond } = player().data.wallet;
  expect(rows.slice(0, 3).map((row) => [row.nameLb.text, row.priceLb.text])).toEqual([
    ['周卡', '￥6'],
    ['月卡', '￥15'],
    ['60钻石', '￥6'],
  ]);
  await game.tap(rows[3]!.node.find('buy')!);
  await pay();
  expect(player().data.wallet.diamond - diamond).toBe(330);
  expect(texts()).toEqual(expect.arrayContaining(['600/1000', '400']));
});

test('a tap turns a card over; diamonds have no back', async () => {
  await open(SysDefine.S34);
  const [card, , pack] = shown('charge_main').findComponents(ChargeItem);
  for (const row of [card!, pack!]) await game.tap(row.node.find('info')!);
  expect([card!.infoNode.active, pack!.infoNode.active]).toEqual([true, false]);
});

test('a VIP level shows its rights beside those below it, and its rewards are taken by a tap', async () => {
  await open(SysDefine.vip);
  const rights = () =>
    shown('vip_main')
      .findComponents(VipDecUI)
      .flatMap(({ node, rtDec }) =>
        rtDec.text ? [[rtDec.text, node.getComponent(StateView)!.CurState]] : [],
      );
  expect(rights()).toEqual(
    expect.arrayContaining([
      ['每日悬赏任务+1', RightState.new],
      ['挂机收益+10%', RightState.raised],
      ['战斗可以直接跳过', RightState.same],
    ]),
  );
  const view = shown('vip_main').getComponent(VipUI)!;
  await game.tap(view.lodyReward.children[0]!);
  await game.pass(500);
  expect([game.top(), view.spDyGet.active, view.spAhGet.active]).toEqual(['RewardViewEntity', true, false]);
  expect(GameModel.inst.MVip.arrowRed(1)).toEqual([true, true]);
  for (const lv of [0, 1, 2])
    for (const id of [PSC.VipLevelReward, PSC.VipDailyReward] as const)
      await game.hub.sendMsgToServer(id, { lv });
  expect(GameModel.inst.MVip.arrowRed(1)).toEqual([false, false]);
  expect(ViewTreeMgr.inst.redTree._getNode('vip')!.isRed('redOpen')).toBe(false);
});
