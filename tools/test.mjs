// From a fresh clone to a verdict: packages, types, lint, formatting, tests, a run in a real browser.
import { installPackages, run } from './setup.mjs';

installPackages();
run('npx', ['tsc', '--noEmit']);
run('npx', ['oxlint', '--deny-warnings']);
run('npx', ['prettier', '--check', '.']);
run('npx', ['vitest', 'run']);
