// Starts the game, also in a fresh clone, and rebuilds it after each change. Settings are PORT, HOST, DATA and
// FIRST_GAME.
import { endWith, installPackages, needPort } from './setup.mjs';

const { HOST = '127.0.0.1', PORT = '8080', DATA = '.data', FIRST_GAME = '' } = process.env;
if (!['', 'tower'].includes(FIRST_GAME)) endWith(`FIRST_GAME must be "tower" or empty, not "${FIRST_GAME}".`);
const port = await needPort(PORT, HOST);
installPackages();
const { loadTool } = await import('./load.mjs');
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => process.exit());
// A signal to `npm start` reaches only the shell between npm and this process, so this process ends when that shell has
// ended.
const { ppid } = process;
if (process.env.npm_lifecycle_event) setInterval(() => process.ppid === ppid || process.exit(), 500).unref();
const { start } = await loadTool('tools/start/start.ts');
await start({ host: HOST, port, data: DATA, hasTower: FIRST_GAME === 'tower' }).catch((error) =>
  endWith(error.message),
);
