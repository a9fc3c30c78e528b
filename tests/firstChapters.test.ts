import { afterEach, expect, test, vi } from 'vitest';
import { HOUR_MS } from '../src/base/durations';
import { frames } from '../src/engine';
import { playBoard } from './board';
import { type Game, isShown, play, texts } from './play';

const error = vi.spyOn(console, 'error');
let game: Game;
const player = () => game.player.data;

afterEach(() => expect(error.mock.calls).toEqual([]));

async function tap(name: string, seconds = 1): Promise<void> {
  await game.tap(name);
  await game.pass(seconds * 1000);
}

async function until(name: string): Promise<void> {
  await game.until(() => isShown(name));
}

/** Plays the board, watches the fight and returns to the map. Returns whether the player has won. */
async function fight(): Promise<boolean> {
  const { mlineId } = player().role;
  await playBoard();
  // Boards without a tutorial ask before they send the heroes into the fight.
  for (let s = 0; s < 240 && !isShown('leftBt'); s++)
    await (texts().includes('步数用完') ? game.press('btn') : game.pass(1000));
  await tap('leftBt', 3);
  return player().role.mlineId > mlineId;
}

/** Spends all training material on the heroes of the team. */
async function raiseHeroes(): Promise<void> {
  await tap('btnHero');
  for (const hero of [9, 1, 13]) {
    await tap(`assetItem${hero}`);
    while (game.top() === 'HeroInfoEntity' && isShown('levelUp')) await tap('levelUp');
    while (!isShown('btnMLine')) await tap('close');
  }
  await tap('btnMLine');
}

test('a new player wins two chapters after a defeat, collects idle rewards and reaches the abyss', async () => {
  game = await play();
  await game.login('ann');
  await tap('btnMap');
  await tap('btnFight', 5);
  let lost = Number(!(await fight()));
  await until('pointLevel102');
  while (player().role.mlineId < 209 && lost < 20) {
    const { mlineId } = player().role;
    await tap(`pointLevel${mlineId === 109 ? 201 : mlineId + 1}`);
    await tap('btFight', 3);
    if (await fight()) continue;
    lost++;
    await raiseHeroes();
  }
  expect(player().role.mlineId).toBe(209);
  expect(lost).toBeGreaterThan(0);

  // Few frames are enough while nobody watches for an hour.
  frames.rate = 1;
  await game.pass(HOUR_MS);
  await game.load();
  await game.enter();
  await tap('btnMLine', 2);
  const { coin } = player().wallet;
  await tap('idle');
  await tap('claim');
  expect(player().wallet.coin).toBeGreaterThan(coin + 7000);

  // One chapter later
  player().role.mlineId = 309;
  await game.load();
  await game.enter();
  await tap('btnMLine', 2);
  await tap('abyss', 2);
  expect(game.top()).toBe('AbyssMainEntity');
}, 240_000);
