// Builds the page for a web server into dist/, with hashed files, and the local server into build/server/.
import { cpSync } from 'node:fs';
import { installPackages, run } from './setup.mjs';

installPackages();
run('npx', ['tsx', 'tools/content/main.ts']);
run('npx', ['tsx', 'tools/assets/main.ts']);
run('npx', ['vite', 'build', '--logLevel', 'warn']);
run('npx', ['vite', 'build', '--config', 'server/vite.config.ts', '--logLevel', 'warn']);
cpSync('build/assets/bundles', 'dist/assets/bundles', { recursive: true });
