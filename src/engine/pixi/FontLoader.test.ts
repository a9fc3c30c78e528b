import { afterEach, expect, test, vi } from 'vitest';
import { FontLoader } from './FontLoader';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('a text whose characters come with the last style sheet waits for it, but not for long', () => {
  vi.useFakeTimers();
  const faces = [{ family: '"Noto Sans SC"', unicodeRange: 'U+8D26, U+53F7-53F8' }];
  vi.stubGlobal('document', { fonts: Object.assign(faces, { check: () => true }) });
  const loaded = vi.fn();
  const fonts = new FontLoader(loaded);
  const has = (text: string): boolean => fonts.has('Noto Sans SC', text);
  fonts.awaitSheet();
  expect(has('账号')).toBe(false);
  fonts.forget(false);
  expect([has('账号'), has('注册'), fonts.isLoading]).toEqual([true, false, false]);
  fonts.forget(true);
  expect(has('注册')).toBe(true);

  fonts.forget(false);
  expect(has('注册')).toBe(false);
  vi.advanceTimersByTime(2000);
  expect([loaded.mock.calls.length, has('注册')]).toEqual([1, true]);
});
