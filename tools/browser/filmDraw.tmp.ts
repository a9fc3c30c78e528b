import { replaceFile } from '../files/replaceFile';
import { buildPage } from '../page/buildPage';
import { openPage } from './openPage';
import { serveGame } from './serveGame';
import { type Picture, sheetOf } from './shoot';

const [
  screen = 'S18',
  taps = '250,525',
  from = '0',
  step = '150',
  count = '20',
  file = 'shots/draw.png',
  commands = 'level 10; pass 205; give 27 1 30; give 27 2 60; give 21 3000',
] = process.argv.slice(2);
for (const problem of (await buildPage()).problems) console.error(problem);
const { page, errors, close } = await openPage('about:blank', { pixelRatio: 1 });
const server = await serveGame(commands.split(';').map((c) => c.trim()));
await page.clock.install();
await page.goto(`http://localhost:${server.port}/?play`);
await page.waitForFunction(() => document.documentElement.dataset.ready, null, { timeout: 120000 });
await page.evaluate((p) => (globalThis as any).showScreen(p), screen);
await page.waitForTimeout(700);
const points = taps.split(';').filter(Boolean);
for (const [i, tap] of points.entries()) {
  const [x, y, wait = 600] = tap.split(',').map(Number) as [number, number, number];
  await page.mouse.click(x, y);
  if (i < points.length - 1) await page.waitForTimeout(wait);
}
await page.waitForTimeout(80);
await page.clock.pauseAt(new Date((await page.evaluate(() => Date.now())) + 400));
await page.clock.runFor(Number(from));
const pictures: Picture[] = [];
for (let i = 0; i < Number(count); i++) {
  pictures.push({
    title: `${Number(from) + i * Number(step)}`,
    png: await page.screenshot(),
    size: [360, 640],
  });
  await page.clock.runFor(Number(step));
  await new Promise((done) => setTimeout(done, 20));
}
const sheet = await openPage('about:blank', { width: 1760, height: 900, pixelRatio: 1 });
const png = await sheetOf(sheet.page, pictures);
replaceFile(file, png);
await sheet.close();
await close();
await server.close();
for (const error of errors) console.error(error);
console.log(file);
process.exit(0);
