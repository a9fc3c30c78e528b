// Speed figures, from bundled code as players run it. Names of benchmarks as arguments choose some of them.
import { installPackages, run } from './setup.mjs';

installPackages();
run(process.execPath, ['tools/build.mjs']);
run('npx', ['vite', 'build', '--config', 'tools/bench/vite.config.ts', '--logLevel', 'warn']);
run(process.execPath, ['build/bench/main.js', ...process.argv.slice(2)]);
