import { expect, test } from 'vitest';
import { PseudoRandom } from './PseudoRandom';

test.each([
  { seed: 50, bounds: [0, 100], draws: [20, 50], state: 117784 },
  { seed: 0, bounds: [], draws: [2113, 7094], state: 165494 },
  { seed: 50, bounds: [-100, 100], draws: [-60, 0], state: 117784 },
  { seed: 50, bounds: [0, 1], draws: [0, 0], state: 117784 },
  { seed: -100, bounds: [0, 100], draws: [-78, -89], state: -205646 },
])('PseudoRandom with seed $seed within $bounds draws $draws', ({ seed, bounds, draws, state }) => {
  const random = new PseudoRandom(seed, ...bounds);
  expect(random.seed()).toBe(seed);
  expect([random.next(), random.next()]).toEqual(draws);
  expect(random.seed()).toBe(state);
});
