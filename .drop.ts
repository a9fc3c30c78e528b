import { openPage } from './tools/browser/openPage';
import { serveGame } from './tools/browser/serveGame';
import { useTables } from './server/battles';
import { loadContent } from './tools/content/loadContent';
import { BattleStyle } from './src/battle/engine/defs/DuelEnums';
import { makeInput } from './src/match3/board/testing';
import { XControl } from './src/match3/board/XControl';
useTables(loadContent());
const inputOf = (seed: number) => makeInput({ duelType: BattleStyle.simulator, step: 5, upFamilyId: [1, 8, 13], seed: [0,1,2,3,4].map((s) => seed * 10 + s) });
const b = new XControl(); b.initData(inputOf(3), false); const move = b.autoFindHeroData();
const server = await serveGame();
const { page, errors, close } = await openPage('about:blank', { width: 360, height: 640, pixelRatio: 1 });
await page.clock.install();
await page.goto(`http://localhost:${server.port}/?play`);
await page.waitForFunction(() => document.documentElement.dataset.ready, null, { timeout: 60000 });
await page.evaluate(() => (globalThis as any).SceneMgr.getUniqueEntity('FakeMainEntity')!.view.onClickStartDuel());
await page.waitForFunction(() => (globalThis as any).SceneMgr.getUniqueEntity('XiaoMainEntity')?.viewData?.loadResourceComplete, null, { timeout: 60000 });
await page.evaluate((input) => { const board = (globalThis as any).SceneMgr.getUniqueEntity('XiaoMainEntity')!; board.demoOnInit({ ...input, handler: () => ({ x: 0, y: 300 }) }); board.demoEdit(false); }, inputOf(3) as any);
await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000));
await page.clock.runFor(4000);
await page.evaluate((msgData) => { (globalThis as any).SceneMgr.getUniqueEntity('XiaoMainEntity')!.xcontrol.runLogicData([{ msgType: 0, msgData }]); }, move);
let shots = 0;
for (let t = 0; t < 300 && shots < 6; t++) {
  await page.clock.runFor(17);
  const n = await page.evaluate(() => (globalThis as any).SceneMgr.getUniqueEntity('XiaoMainEntity')!.viewData.dropHeroNum);
  if (n > 0) { await page.clock.runFor(17); await page.screenshot({ path: `/tmp/boards/drop${shots++}.png` }); }
}
console.log(errors, shots);
await close(); await server.close(); process.exit(0);
