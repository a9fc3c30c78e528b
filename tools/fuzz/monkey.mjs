// A simulated player who taps everything that can be tapped. Works in a fresh clone too: `npm run monkey -- <seed>
// <taps>`.
import { installPackages, run } from '../setup.mjs';

installPackages();
run(process.execPath, ['tools/build.mjs']);
run(process.execPath, ['tools/run.mjs', 'tools/fuzz/monkey.ts', ...process.argv.slice(2)]);
