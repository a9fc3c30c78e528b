import { defineConfig } from 'vitest/config';
import { LongestFirst } from './tests/LongestFirst.ts';
import { moduleCache } from './tests/moduleCache.ts';

export default defineConfig({
  plugins: [moduleCache()],
  test: {
    // Only what hangs takes so long: a busy machine decides no test.
    testTimeout: 300_000,
    hookTimeout: 300_000,
    reporters: ['default', './tests/HangReporter.ts'],
    sequence: { sequencer: LongestFirst },
    globalSetup: 'tests/buildGame.ts',
    include: [
      'src/**/*.test.ts',
      'server/**/*.test.ts',
      'tools/**/*.test.ts',
      'content/**/*.test.ts',
      'assets/**/*.test.ts',
      'tests/**/*.test.ts',
    ],
  },
});
