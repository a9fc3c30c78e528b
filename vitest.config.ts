import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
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
