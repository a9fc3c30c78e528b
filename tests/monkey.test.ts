import { expect, test } from 'vitest';
import { Monkey } from './Monkey';

/** A few hundred taps at each stage of the game; `npm run monkey` plays longer. */
test.each([1, 2, 3, 4, 5])('random taps neither break nor lock the game: seed %i', async (seed) => {
  const { monkey, fault } = await Monkey.play(seed, 250);
  expect(fault, `npm run monkey -- ${seed} 250\n${monkey.done.join('\n')}`).toBeNull();
});
