/*
 * Plays a campaign pass from the map to its end and back, in a fresh game for each test. The
 * helpers set the player's progress on the server side before the game loads, then move the game's
 * time on in steps. After each test the console must have seen no error since the player came
 * back.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type Game, isShown, play, shown, texts } from '../../tests/play';
import { SysDefine } from '../base/SysDefine';

let game: Game;
const error = vi.spyOn(console, 'error');

const player = () => game.net.server.players.get(10001)!;

/** The player has won that pass and comes back to the game. */
async function comeBack(passId: number, level = 10): Promise<void> {
  // Written before the load, because the client takes its progress from the login data.
  Object.assign(player().data.role, { mlineId: passId, level });
  await game.load();
  await game.enter();
  void game.hub.sendMsgToCreater(SysDefine.S3);
  await game.pass(1000);
  // Drops errors logged while loading and entering, so that the check after the test judges only
  // what follows.
  error.mockClear();
}

async function until(name: string, seconds = 180): Promise<void> {
  // Stops at the first second in which the name is on screen, and gives up after 180 steps by
  // default.
  for (let s = 0; s < seconds && !isShown(name); s++) await game.pass(1000);
  shown(name);
}

beforeEach(async () => {
  game = await play();
  await game.login('ann');
});
afterEach(() => expect(error.mock.calls).toEqual([]));

// With 102 won, the map offers 103, written 1-3. After the win the server holds 103, and the map
// offers 1-4.
test('a pass is fought from the map, brings its rewards, and the next one follows', async () => {
  await comeBack(102);
  expect(texts()).toContain('1-3 挑战');
  await game.tap('pointLevel103');
  await game.pass(1000);
  await game.tap('btFight');
  await until('leftBt');
  expect(player().data.role.mlineId).toBe(103);
  expect(texts()).toContain('关卡1-3');
  await game.tap('leftBt');
  await game.pass(1500);
  expect(game.top()).toBe('MLineMainEntity');
  expect(texts()).toContain('1-4 挑战');
});
