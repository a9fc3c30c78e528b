import { afterEach, expect, test, vi } from 'vitest';
import { LOG, LogLevel } from './LOG';

afterEach(() => {
  LOG.init(LogLevel.NON);
  vi.restoreAllMocks();
});

test('LOG writes only the levels of its mask', () => {
  const channels = (['log', 'warn', 'error', 'info'] as const).map((name) =>
    vi.spyOn(console, name).mockImplementation(() => {}),
  );
  const written = () => {
    for (const write of [LOG.L, LOG.W, LOG.E, LOG.I]) write('text', 1);
    return channels.map((channel) => channel.mock.calls.splice(0).length);
  };
  expect(written()).toEqual([0, 0, 0, 0]);
  LOG.init(5);
  expect(written()).toEqual([1, 0, 1, 0]);
  expect([LOG.isOn(LogLevel.Error), LOG.isOn(LogLevel.Info)]).toEqual([true, false]);
});

test('LOG.Time writes the elapsed time at every second call', () => {
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  LOG.init(LogLevel.Log);
  for (let i = 0; i < 3; i++) LOG.Time('load');
  expect(log.mock.calls).toEqual([[expect.stringMatching(/^load:\d+$/)]]);
  LOG.Time('load');
});
