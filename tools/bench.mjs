// Measures the speed of the bundled code that players run. Arguments are names of benchmarks; without any, all of them
// run.
import { installPackages, run } from './setup.mjs';

installPackages();
run(process.execPath, ['tools/build.mjs']);
run('npx', ['vite', 'build', '--config', 'tools/bench/vite.config.ts', '--logLevel', 'warn']);
run(process.execPath, ['build/bench/main.js', ...process.argv.slice(2)]);
