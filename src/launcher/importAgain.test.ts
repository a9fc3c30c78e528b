import { afterEach, expect, test, vi } from 'vitest';
import { importAgain } from './importAgain';

afterEach(() => vi.unstubAllGlobals());

test('importAgain reloads the page to load code that failed before', async () => {
  const reload = vi.fn();
  vi.stubGlobal('location', { reload });
  const answers = [() => 'code', () => 'code', () => Promise.reject(new Error('offline'))];
  const load = importAgain(async () => answers.shift()!());
  expect([await load(), await load(), reload.mock.calls.length]).toEqual(['code', 'code', 0]);
  await expect(load()).rejects.toThrow('offline');
  void load();
  expect(reload).toHaveBeenCalledOnce();
});
