// Plays the built page in a real Chromium against the local server, from an empty account to the first screen, and once
// more after a reload. Ends with an error when it does not get there or the page logs one. SHOTS names a folder for a
// picture of each step.
import type { ConsoleMessage } from 'playwright-core';
import { Mid } from '../../src/launcher/login/Mid';
import { play } from '../../tests/play';
import { EditBox } from '../../src/engine';
import { pointOf, shown } from '../../tests/screen';
import { openPage } from './openPage';
import { serveGame } from './serveGame';

/** As wide as half the design. */
const [WIDTH, HEIGHT] = [360, 640];
const PATIENCE = 180_000;
const { SHOTS } = process.env;

const server = await serveGame();
const { page, errors, close } = await openPage('about:blank', { width: WIDTH, height: HEIGHT });
/** The same client without a screen does the same, and so tells where things stand. */
const twin = await play();
const problems: string[] = [];

try {
  await start();
  await picture('login');
  await tap('btnAccount');
  await picture('account');
  await compose('m_username', '安娜');
  await write('m_password', 'secret');
  await tap('m_btnRegister');
  await tap('btnStart');
  await entered();
  await picture('first');
  await tap('btnMap');
  await picture('map');
  await page.waitForLoadState('networkidle');
  await start();
  await picture('again');
  await tap('btnStart');
  await entered();
  await turn();
} catch (error) {
  problems.push(String(error));
}
problems.push(...errors);
await close();
await server.close();
for (const problem of problems) console.error(problem);
console.log(problems.length === 0 ? 'game: fine' : `game: ${problems.length} problems`);
process.exit(problems.length === 0 ? 0 : 1);

/** Loads the page, up to the login screen. */
async function start(): Promise<void> {
  const isLogin = (message: ConsoleMessage): boolean =>
    message.text().startsWith(`mid: ${Mid.LoadingDestroy} `);
  const login = page.waitForEvent('console', { predicate: isLogin, timeout: PATIENCE });
  await page.goto(`http://localhost:${server.port}/`);
  await login;
  await twin.load();
  await page.waitForTimeout(1000);
}

async function entered(): Promise<void> {
  for (let i = 0; twin.top() === '' && i < 100; i++) await twin.pass(100);
  await page.waitForFunction(
    (screen) => {
      const { SceneMgr } = globalThis as {
        SceneMgr?: { getUniqueEntity(sign: string): { active?: boolean } | null };
      };
      return SceneMgr?.getUniqueEntity(screen)?.active;
    },
    twin.top(),
    { timeout: PATIENCE },
  );
}

/** With a moment for what follows from it. */
async function tap(name: string): Promise<void> {
  const { x, y } = pointOf(name);
  await page.mouse.click(x / 2, HEIGHT - y / 2, { delay: 50 });
  await twin.tap(name);
  await page.waitForTimeout(500);
}

async function write(field: string, text: string): Promise<void> {
  await tap(field);
  await page.keyboard.type(text);
  shown(field).getComponent(EditBox)!.text = text;
}

/** With an input method: the word is still being composed when the player taps the next field. */
async function compose(field: string, text: string): Promise<void> {
  await tap(field);
  const line = await page.context().newCDPSession(page);
  await line.send('Input.imeSetComposition', {
    text,
    selectionStart: text.length,
    selectionEnd: text.length,
  });
  shown(field).getComponent(EditBox)!.text = text;
}

/** A phone that is turned after the start shows the game as large as one that was held upright. */
async function turn(): Promise<void> {
  await page.setViewportSize({ width: HEIGHT, height: WIDTH });
  await page.goto(`http://localhost:${server.port}/`);
  await page.waitForFunction(() => document.documentElement.dataset.ready, null, { timeout: PATIENCE });
  await page.setViewportSize({ width: WIDTH, height: HEIGHT });
  await page.waitForTimeout(1000);
  const canvas = await page.locator('canvas').boundingBox();
  await picture('turned');
  const isWhole =
    canvas && canvas.height > HEIGHT * 0.95 && Math.abs(canvas.x + canvas.width / 2 - WIDTH / 2) < 2;
  if (!isWhole) problems.push(`after a turn the game stands at ${JSON.stringify(canvas)}`);
}

async function picture(name: string): Promise<void> {
  if (SHOTS) await page.screenshot({ path: `${SHOTS}/${name}.png` });
}
