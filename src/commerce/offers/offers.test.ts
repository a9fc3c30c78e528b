import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type Game, play, shown, texts } from '../../../tests/play';
import { SysDefine } from '../../base/SysDefine';
import { GameModel } from '../../models/GameModel';

let game: Game;
const error = vi.spyOn(console, 'error');

beforeEach(async () => {
  game = await play();
  await game.login('ann');
  player().data.role.mlineId = 505;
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

test('the first card of thirty days is cheaper; then it runs and costs the usual price', async () => {
  await open(SysDefine.S40);
  expect(game.top()).toBe('WelfareHallEntity');
  const card = shown('pCardMain').find('month')!;
  expect(texts()).toEqual(expect.arrayContaining(['￥15', '未激活', '首次特价']));
  await game.tap(card.children[0]!.find('buy')!);
  await pay();
  expect(texts()).toEqual(expect.arrayContaining(['￥30', '29天23小时']));
  expect(texts()).not.toContain('首次特价');
  expect(GameModel.inst.MCharge.getPCardDailyCollect()).toBe(1);
});
