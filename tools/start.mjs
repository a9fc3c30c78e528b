// From a fresh clone to a playable game: packages, content, assets, the page, the local server.
import { installPackages, run } from './setup.mjs';

installPackages();
run(process.execPath, ['tools/build.mjs']);
run('npx', ['vite', 'build', '--config', 'server/vite.config.ts', '--logLevel', 'warn']);
run(process.execPath, ['build/server/main.js']);
