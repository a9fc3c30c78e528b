// Builds the page for a web server into dist/, with hashed files, and the local server into build/server/.
import { installPackages, run } from './setup.mjs';

installPackages();
run('npx', ['tsx', 'tools/buildPage.ts']);
