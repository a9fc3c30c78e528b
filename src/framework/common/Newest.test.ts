import { expect, test } from 'vitest';
import { SceneNode } from '../../engine';
import { Newest } from './Newest';

test('Newest lets only the newest request draw, and none once its screen has closed', () => {
  const screen = { destroyed: false };
  const requests = new Newest(screen);
  const [first, second] = [requests.begin(), requests.begin()];
  expect([first(), second()]).toEqual([false, true]);
  requests.cancel();
  expect(second()).toBe(false);
  const third = requests.begin();
  screen.destroyed = true;
  expect(third()).toBe(false);
});

test('Newest lets no request draw for a list that was removed', () => {
  const node = new SceneNode('list');
  const isNewest = new Newest(node).begin();
  expect(isNewest()).toBe(true);
  node.destroy();
  expect(isNewest()).toBe(false);
});
