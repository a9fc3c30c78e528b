import { afterEach, expect, test, vi } from 'vitest';
import type { TestCase, TestModule } from 'vitest/node';
import { HOUR_MS } from '../src/base/durations';
import HangReporter from './HangReporter';

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('a file that has ended does not hang, though its last result comes late', () => {
  vi.useFakeTimers();
  const end = vi.spyOn(process, 'exit').mockReturnValue(undefined as never);
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(process, 'kill').mockReturnValue(true);
  const reporter = new HangReporter();
  const module = { relativeModuleId: 'quick.test.ts' } as TestModule;
  reporter.onTestRunStart();
  reporter.onTestModuleStart(module);
  reporter.onTestModuleEnd(module);
  reporter.onTestCaseResult({ module, fullName: 'the last one' } as TestCase);

  vi.advanceTimersByTime(HOUR_MS);
  expect(end).not.toHaveBeenCalled();
});

test('HangReporter ends the run when a file stays silent, but not because the machine has slept', () => {
  vi.useFakeTimers();
  const end = vi.spyOn(process, 'exit').mockReturnValue(undefined as never);
  const tell = vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(process, 'kill').mockReturnValue(true);
  const reporter = new HangReporter();
  reporter.onTestRunStart();
  reporter.onTestModuleStart({ relativeModuleId: 'slow.test.ts' } as TestModule);

  vi.setSystemTime(Date.now() + HOUR_MS);
  vi.advanceTimersByTime(60_000);
  expect(end).not.toHaveBeenCalled();

  vi.advanceTimersByTime(540_000);
  expect(tell).toHaveBeenCalledWith('slow.test.ts hangs after its start');
  expect(end).toHaveBeenCalledWith(1);
});
