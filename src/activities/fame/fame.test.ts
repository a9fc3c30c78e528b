import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Player } from '../../../server/Player';
import { litDots } from '../../../tests/dots';
import { type Game, play, shown, texts } from '../../../tests/play';
import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';

let game: Game;
let player: Player;
const error = vi.spyOn(console, 'error');

beforeEach(async () => {
  game = await play();
  await game.login('ann');
  player = game.net.server.players.get(10001)!;
  Object.assign(player.data.role, { mlineId: 1209, level: 60 });
  await game.load();
  await game.enter();
  error.mockClear();
});
afterEach(() => expect(error.mock.calls).toEqual([]));

const tap = async (what: Parameters<Game['tap']>[0]): Promise<void> => {
  await game.tap(what);
  await game.pass(1500);
};
const dots = () => litDots().filter((name) => /^frame\d/.test(name));

test('from the rankings into the hall of fame: a bow brings its gift once, and the dot of the title goes out', async () => {
  await game.hub.sendMsgToServer(PSC.Cmdline, { text: 'fame 3' });
  void game.hub.sendMsgToCreater(SysDefine.S8);
  await game.pass(1500);
  await tap('fame');
  expect(game.top()).toBe('CelebrityMainEntity');
  expect(texts()).toEqual(expect.arrayContaining(['征战先锋', 'ann', '虚位以待']));
  expect(texts().filter((words) => words === '虚位以待')).toHaveLength(5);
  expect(dots()).toEqual(['frame3']);
  const banners = shown('upper').find('view/content')!.children;
  await tap(banners[0]!.find('Button')!);
  // nobody bears that one
  expect(game.top()).toBe('CelebrityMainEntity');
  await tap(banners[2]!.find('Button')!);
  expect(game.top()).toBe('CelebrityWorshipEntity');
  const before = player.data.wallet.diamond;
  void game.tap('bow');
  await tap('bow');
  expect([game.top(), player.data.wallet.diamond - before, dots()]).toEqual(['RewardViewEntity', 5, []]);
  await tap('confirm');
  await tap('bow');
  expect(player.data.wallet.diamond - before).toBe(5);
  await tap('former');
  expect(texts()).toEqual(expect.arrayContaining(['第1届', 'ann']));
});

test('tasks of the famous: what can be taken comes first, and goes to the end', async () => {
  void game.hub.sendMsgToCreater(SysDefine.CelebrityTaskEntityView);
  await game.pass(1500);
  const rows = () =>
    shown('lbl_name').parent!.parent!.children.map(
      (row) => row.find('lbl_name')!.getComponent('Label')!.text,
    );
  expect(rows()[0]).toBe('玩家等级达到40级');
  const before = player.data.wallet.diamond;
  await tap('get');
  expect(player.data.wallet.diamond - before).toBe(50);
  await tap('confirm');
  expect(rows().at(-1)).toBe('玩家等级达到40级');
});
