// A player who taps whatever can be tapped, also in a fresh clone: `npm run monkey -- <seed> <taps>`.
import { installPackages, run } from '../setup.mjs';

installPackages();
run(process.execPath, ['tools/build.mjs']);
run(process.execPath, ['tools/run.mjs', 'tools/fuzz/monkey.ts', ...process.argv.slice(2)]);
