import { readdirSync, readFileSync } from 'node:fs';
import { defineConfig } from 'vitest/config';
import { loadBuilt } from './tests/builtModules.ts';
import { LongestFirst } from './tests/LongestFirst.ts';

const tests = ['src', 'server', 'tools', 'content', 'assets', 'tests'].flatMap((folder) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((path) => path.endsWith('.test.ts'))
    .map((path) => `${folder}/${path}`),
);
const having = (what: RegExp): string[] => tests.filter((path) => what.test(readFileSync(path, 'utf8')));
/** Tests that replace modules, which works only with the source. */
const mocking = having(/vi\.mock\(/);
/** Tests that play the game. */
const playing = having(/from '.*\/(ann|play)'/).filter((path) => !mocking.includes(path));

const options = {
  // Only what hangs takes so long: a busy machine decides no test.
  testTimeout: 300_000,
  hookTimeout: 300_000,
  // A started game leaves much in memory. With more room for new objects, V8 copies them less often.
  execArgv: ['--max-semi-space-size=64'],
  server: { deps: { external: [/\/build\/.*\.js$/] } },
};

export default defineConfig({
  test: {
    reporters: ['default', './tests/HangReporter.ts'],
    sequence: { sequencer: LongestFirst },
    // Vitest would leave one core free, which is half of a small machine.
    maxWorkers: '100%',
    globalSetup: 'tests/buildGame.ts',
    projects: [
      {
        plugins: [loadBuilt({ hasOwnServer: true })],
        test: {
          ...options,
          name: 'playing',
          include: playing,
          isolate: false,
          setupFiles: 'tests/beginFile.ts',
        },
      },
      {
        plugins: [loadBuilt()],
        test: { ...options, name: 'built', include: tests, exclude: [...playing, ...mocking] },
      },
      { test: { ...options, name: 'source', include: mocking } },
    ],
  },
});
