// A picture of a screen: `npm run shot -- ui/cmdline/board [file.png]`, as wide and high as a phone or as said by SIZE.
import { mkdirSync } from 'node:fs';
import { dirname } from 'node:path';
import { MemoryFiles } from '../../server/Files';
import { GameServer } from '../../server/GameServer';
import { listen } from '../../server/listen';
import { loadContent } from '../content/loadContent';
import { openPage } from './openPage';

const [screen = 'ui/cmdline/kit', file = `shots/${screen.split('/').at(-1)}.png`] = process.argv.slice(2);
const [width, height] = (process.env.SIZE ?? '360x640').split('x').map(Number);

const game = new GameServer({
  files: new MemoryFiles(),
  content: loadContent(),
  now: Date.now,
  random: Math.random,
});
const server = await listen(game, { pages: ['dist'] });
const { page, errors, close } = await openPage(`http://localhost:${server.port}/?screen=${screen}`, {
  width,
  height,
});
try {
  await page.waitForFunction(() => document.documentElement.dataset.ready === 'true', null, {
    timeout: 30_000,
  });
  await page.waitForTimeout(500);
  mkdirSync(dirname(file), { recursive: true });
  await page.screenshot({ path: file });
  console.log(file);
} catch (error) {
  if (errors.length === 0) console.error(error);
  process.exitCode = 1;
} finally {
  for (const error of errors) console.error(error);
  await close();
  await server.close();
}
