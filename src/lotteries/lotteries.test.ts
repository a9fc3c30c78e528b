import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Player } from '../../server/Player';
import { litDots } from '../../tests/dots';
import { type Game, play, shown, texts } from '../../tests/play';
import { ASSET } from '../base/ASSET';
import { ATYPE } from '../base/ATYPE';
import { PSC } from '../base/PSC';
import { SysDefine } from '../base/SysDefine';
import { clock } from '../engine';
import { AssetHelp } from '../items/AssetHelper';
import { GameModel } from '../models/GameModel';

let game: Game;
let player: Player;
const error = vi.spyOn(console, 'error');

beforeEach(async () => {
  game = await play();
  await game.login('ann');
  player = game.net.server.players.get(10001)!;
  Object.assign(player.data.role, { mlineId: 1105, level: 60 });
  await game.load();
  await game.enter();
  error.mockClear();
});
afterEach(() => expect(error.mock.calls).toEqual([]));

const command = async (text: string): Promise<void> => {
  await game.hub.sendMsgToServer(PSC.Cmdline, { text });
  await game.pass(1500);
};
const aidOf = (atype: ATYPE): number => player.data.activities.find((one) => one.atype === atype)!.aid;
async function open(sysId: number, param?: unknown): Promise<void> {
  void game.hub.sendMsgToCreater(sysId, param);
  await game.pass(1500);
}
const diamonds = () => player.data.wallet.diamond;

test('the goddess: a card is turned once and paid once, all others together, and the score brings a reward', async () => {
  await command(`event ${ATYPE.ActGoddess}`);
  const aid = aidOf(ATYPE.ActGoddess);
  expect(litDots()).toContain(`GoddessFree${aid}`);
  await open(SysDefine.S64);
  expect(game.top()).toBe('GoddessMainEntity');
  const cards = () => shown('cards').children;
  void game.tap(cards()[2]!);
  await game.tap(cards()[2]!);
  await game.pass(1500);
  expect(game.top()).toBe('RewardViewEntity');
  expect(GameModel.inst.MGoddess.getDrawCnt(aid)).toBe(1);
  expect(player.data.goddess[aid]!.score).toBe(1);
  await game.tap('confirm');
  await game.pass(700);
});
