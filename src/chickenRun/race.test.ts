/*
 * Starts the chicken run event for a well advanced player and prints what the gift model, the red
 * dots and the screens hold along the way. The hook before each test logs in, sets the progress,
 * enters the game and then switches the event on by a server command. The printed test has no
 * expectations of its own, so apart from an exception only the check for console errors after it
 * can fail it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Player } from '../../server/Player';
import { litDots } from '../../tests/dots';
import { type Game, play, shown, texts } from '../../tests/play';
import { ASSET } from '../base/ASSET';
import { ATYPE } from '../base/ATYPE';
import { PSC } from '../base/PSC';
import { SysDefine } from '../base/SysDefine';
import { clock } from '../engine';
import { GameModel } from '../models/GameModel';

let game: Game;
let player: Player;
let aid: number;
const error = vi.spyOn(console, 'error');

beforeEach(async () => {
  game = await play();
  await game.login('ann');
  player = game.net.server.players.get(10001)!;
  // Pass 1105 is the fifth of chapter 11. It is set before the load, so that the login already
  // brings it.
  Object.assign(player.data.role, { mlineId: 1105, level: 60 });
  await game.load();
  await game.enter();
  // Clears before the event starts: errors from loading are forgiven, those from the command
  // onwards are not.
  error.mockClear();
  await command(`event ${ATYPE.ChickenRun}`);
  // The activity is looked up only after the command, which brings it into the player's list.
  aid = player.data.activities.find(({ atype }) => atype === ATYPE.ChickenRun)!.aid;
});
afterEach(() => expect(error.mock.calls).toEqual([]));

/**
 * The hook above may use this constant although it stands below, since hooks run after the whole
 * module has been evaluated.
 */
const command = async (text: string): Promise<void> => {
  await game.hub.sendMsgToServer(PSC.Cmdline, { text });
  await game.pass(1500);
};
async function open(): Promise<void> {
  void game.hub.sendMsgToCreater(SysDefine.S82, aid);
  await game.pass(1500);
}
const race = () => player.data.races[aid]!;
const held = (id: number): number => player.data.bag?.records?.[`1#${id}`]?.num ?? -1;

test('debug', async () => {
  console.log(
    JSON.stringify(player.data.gifts.offers),
    litDots().filter((n) => /chicken/.test(n)),
    GameModel.inst.MChickenRun.getAllAids(),
    GameModel.inst.MGift.getGiftEnterData(83),
    GameModel.inst.MGift.getRed(GameModel.inst.MGift.getGiftEnterData(83)[0]),
  );
  // The event's screen is opened and closed first, so that the tap on the gifts lands on what lies
  // beneath it.
  await open();
  await game.tap('close');
  await game.pass(700);
  console.log(game.top());
  await game.tap('gifts');
  await game.pass(1500);
  console.log(game.top(), texts().join('|'));
});
