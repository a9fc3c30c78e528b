import { expect } from 'vitest';
import type { Game } from '../../../tests/play';

/** Confirms the payment and looks at the rewards. */
export async function payIn(game: Game): Promise<void> {
  await game.pass(500);
  await game.tap('confirm');
  await game.pass(800);
  await game.greetHeroes();
  expect(game.top()).toBe('RewardViewEntity');
  await game.tap('confirm');
  await game.pass(500);
}
