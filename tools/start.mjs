// From a fresh clone to a playable game: packages, content, assets, the page, the local server.
import { installPackages, run } from './setup.mjs';

installPackages();
run(process.execPath, ['tools/build.mjs']);
run(process.execPath, ['build/server/main.js']);
