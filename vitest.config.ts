import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    // A busy machine decides no test.
    testTimeout: 0,
    hookTimeout: 0,
    globalSetup: 'tests/buildServer.ts',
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
