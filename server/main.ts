// The local game server: `node build/server.js`, with PORT, HOST and DATA as settings.
import { loadContent } from '../tools/content/loadContent';
import { DiskFiles } from './Files';
import { GameServer } from './GameServer';
import { listen } from './listen';
import './features';

const { PORT = '8080', HOST = '127.0.0.1', DATA = '.data' } = process.env;

const server = new GameServer({
  files: new DiskFiles(DATA),
  content: loadContent(),
  now: Date.now,
  random: Math.random,
});
const { port } = await listen(server, { page: 'dist', host: HOST, port: Number(PORT) });
console.log(`\nThe game is at http://${HOST === '127.0.0.1' ? 'localhost' : HOST}:${port}/\n`);
