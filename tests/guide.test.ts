import { expect, test } from 'vitest';
import { PSC } from '../src/base/PSC';
import { GameModel } from '../src/models/GameModel';
import { goOn, pointedAt, shownThings } from './ledPlayer';
import { play } from './play';

/** So many looks without a hand: then nobody leads the player any more. */
const PATIENCE = 8;

test('a new player who taps only what he is shown, and plays the boards in between, sees each thing once', async () => {
  const game = await play({ isLed: true });
  await game.login('ann');
  const { role } = game.net.server.players.get(10001)!.data;
  const seen: string[] = [];
  for (let waited = 0; !GameModel.inst.MGuide.finish && role.mlineId < 401; waited++) {
    await game.pass(300);
    const [target, ...others] = pointedAt(game);
    expect(others, 'two hands').toEqual([]);
    if (target) {
      // The way out of a fight is shown again whenever a banner waits.
      if (target.name !== 'btnGreen' || seen.length < 2) seen.push(target.name);
      await game.tap(target);
      waited = 0;
    }
    if (waited < PATIENCE) continue;
    waited = 0;
    if (role.mlineId > 101) void game.hub.sendMsgToServer(PSC.Cmdline, { text: 'heroes 90' });
    await goOn(game, role.mlineId);
  }
  expect(seen).toEqual(shownThings());
  expect(GameModel.inst.MGuide.finish).toBe(true);
}, 240_000);
