import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { play, texts } from './play';

const error = vi.spyOn(console, 'error');
beforeEach(() => error.mockClear());
afterEach(() => expect(error.mock.calls).toEqual([]));

test('a new player logs in and stands on the first screen', async () => {
  const game = await play();
  expect(texts()).toContain('开始游戏');
  await game.login('ann');
  expect(game.top()).toBe('FakeMainEntity');
  expect(texts()).toContain('开始战斗');
});
