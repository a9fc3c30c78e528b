// From a fresh clone to a verdict: packages, content and assets, types, lint, formatting, tests, runs in a real browser.
import { installPackages, needChromium, run } from './setup.mjs';

installPackages();
needChromium();

const steps = {
  content: ['tsx', 'tools/content/main.ts'],
  assets: ['tsx', 'tools/assets/main.ts'], // writes the tree of asset paths that the types need
  types: ['tsc', '--noEmit'],
  lint: ['oxlint', '--deny-warnings'],
  borders: ['node', 'tools/borders.mjs'],
  formatting: ['prettier', '--check', '--log-level', 'warn', '.'],
  tests: ['vitest', 'run'],
  battles: ['tsx', 'tools/fuzz/battles.ts', '--count', '1000'],
  boards: ['tsx', 'tools/fuzz/boards.ts', '--count', '3000'],
  replays: ['tsx', 'tools/browser/checkReplays.ts'],
  browser: ['tsx', 'tools/browser/check.ts'],
  page: ['node', 'tools/build.mjs'],
  game: ['tsx', 'tools/browser/checkGame.ts'],
};
for (const [name, command] of Object.entries(steps)) {
  const start = Date.now();
  console.log(`\n== ${name}`);
  run('npx', command);
  console.log(`== ${name}: ${((Date.now() - start) / 1000).toFixed(1)} s`);
}
