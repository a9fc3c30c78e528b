// Plays the built page in Chromium against the local server, like a player on a cheap phone with an old browser:
// creates an account, turns the phone, takes a call, loses the connection and plays on. Exits with an error if the game
// gets stuck or the page logs an error. SHOTS is a folder for a picture of each step.
import type { ConsoleMessage } from 'playwright-core';
import { EditBox } from '../../src/engine';
import { Mid } from '../../src/launcher/login/Mid';
import { setup as buildGame } from '../../tests/buildGame';
import { play } from '../../tests/play';
import { pointOf, shown } from '../../tests/screen';
import { openPage } from './openPage';
import { serveGame } from './serveGame';

/** Half the size of the design. */
const [WIDTH, HEIGHT] = [360, 640];
const KEYBOARD = 280;
const PATIENCE = 180_000;
const { SHOTS } = process.env;

await buildGame();
const server = await serveGame();
const { page, errors, close } = await openPage('about:blank', {
  width: WIDTH,
  height: HEIGHT,
  isPhone: true,
});
const keyboard = await page.context().newCDPSession(page);
/** The same client without a screen. It gets the same taps and tells the positions of nodes. */
const twin = await play();
const problems: string[] = [];

try {
  await page.addInitScript('globalThis.G_LOG = 15'); // it tells when the login screen stands
  await page.addInitScript(forgetNewerParts);
  await page.addInitScript(keepSpeaker);
  await start();
  await picture('login');
  await tap('btnAccount');
  await compose('m_username', '安娜');
  await checkKeyboard();
  await write('m_password', 'secret');
  await picture('account');
  await tap('m_btnRegister');
  // Only on the page: the twin has accepted the agreements from the start.
  await touch('toAgree');
  await tap('btnStart');
  await reached();
  const names = await page.evaluate(() => Object.values(localStorage).join());
  if (!names.includes('安娜')) problems.push(`the account's name is lost: ${names}`);
  await picture('first');
  await turn();
  await takeCall();
  await tap('btnMap');
  await picture('map');
  await loseLine(() => tap('btnFight'));
  await reached();
  await page.waitForFunction(isConnected, null, { timeout: PATIENCE });
  await picture('board');
  await page.waitForLoadState('networkidle');
  await page.setViewportSize({ width: HEIGHT, height: WIDTH });
  await start();
  await checkWindow('a start on a phone that lies on its side', HEIGHT, WIDTH);
  await page.setViewportSize({ width: WIDTH, height: HEIGHT });
  await checkWindow('a start on its side and a turn', WIDTH, HEIGHT);
  await picture('again');
  await tap('btnStart');
  await reached();
} catch (error) {
  problems.push(String(error));
  await picture('stuck');
}
problems.push(...errors.filter((error) => !error.includes('ERR_INTERNET_DISCONNECTED')));
await close();
await server.close();
for (const problem of problems) console.error(problem);
console.log(problems.length === 0 ? 'game: fine' : `game: ${problems.length} problems`);
process.exit(problems.length === 0 ? 0 : 1);

/** Loads the page and waits for the login screen. */
async function start(): Promise<void> {
  const isLogin = (message: ConsoleMessage): boolean =>
    message.text().startsWith(`mid: ${Mid.LoadingDestroy} `);
  const login = page.waitForEvent('console', { predicate: isLogin, timeout: PATIENCE });
  await page.goto(`http://localhost:${server.port}/`);
  await login;
  await twin.load();
  await page.waitForTimeout(1000);
}

/** Waits until the twin's current screen is open on the page too. */
async function reached(): Promise<void> {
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

/** Taps a node on the page, but not on the twin. */
async function touch(name: string): Promise<void> {
  const { x, y } = pointOf(name);
  await page.touchscreen.tap(x / 2, HEIGHT - y / 2);
}

/** Taps a node on the page and on the twin, then waits half a second. */
async function tap(name: string): Promise<void> {
  await touch(name);
  await twin.tap(name);
  await page.waitForTimeout(500);
}

async function write(field: string, text: string): Promise<void> {
  await tap(field);
  await page.keyboard.type(text);
  shown(field).getComponent(EditBox)!.text = text;
}

/** Types with an input method. The word is still being composed when the player taps the next field. */
async function compose(field: string, text: string): Promise<void> {
  await tap(field);
  const [selectionStart, selectionEnd] = [text.length, text.length];
  await keyboard.send('Input.imeSetComposition', { text, selectionStart, selectionEnd });
  shown(field).getComponent(EditBox)!.text = text;
}

/**
 * Checks the keyboard, which covers the lower part of the window: the game must keep its size, and the field must be
 * above the keyboard.
 */
async function checkKeyboard(): Promise<void> {
  const room = HEIGHT - KEYBOARD;
  await page.setViewportSize({ width: WIDTH, height: room });
  await page.waitForTimeout(300);
  await picture('keyboard');
  const canvas = await page.locator('canvas').boundingBox();
  const field = await page.locator('input').boundingBox();
  const isFree = field !== null && field.y >= 0 && field.y + field.height <= room;
  if (!isFree || canvas!.height < HEIGHT * 0.95)
    problems.push(`with a keyboard: field ${JSON.stringify(field)}, game ${JSON.stringify(canvas)}`);
  await page.setViewportSize({ width: WIDTH, height: HEIGHT });
  await page.waitForTimeout(300);
}

async function turn(): Promise<void> {
  await page.setViewportSize({ width: HEIGHT, height: WIDTH });
  await checkWindow('a turn', HEIGHT, WIDTH);
  await picture('sideways');
  await page.setViewportSize({ width: WIDTH, height: HEIGHT });
  await checkWindow('a turn back', WIDTH, HEIGHT);
}

/** Checks that the upright part of the game is in the middle and as large as the window allows. */
async function checkWindow(when: string, width: number, height: number): Promise<void> {
  await page.waitForTimeout(1000);
  const canvas = (await page.locator('canvas').boundingBox())!;
  const isLarge = Math.abs(canvas.height - height) < height * 0.05;
  const isInMiddle = Math.abs(canvas.x + canvas.width / 2 - width / 2) < 2;
  if (!isLarge || !isInMiddle) problems.push(`after ${when} the game stands at ${JSON.stringify(canvas)}`);
}

/** Simulates a call: the page is hidden and the phone stops its sound. The next touch must start the sound again. */
async function takeCall(): Promise<void> {
  await page.evaluate(async () => {
    const { speaker } = globalThis as unknown as { speaker: AudioContext };
    for (const hidden of [true, false]) {
      Object.defineProperty(document, 'hidden', { configurable: true, value: hidden });
      document.dispatchEvent(new Event('visibilitychange'));
      await new Promise((resolve) => setTimeout(resolve, 300));
      await speaker.suspend();
    }
  });
  await tap('btnTown');
  const state = await page.evaluate(() => (globalThis as unknown as { speaker: AudioContext }).speaker.state);
  if (state !== 'running') problems.push(`after a call the sound is ${state}`);
}

/** Interrupts the connection while `act` runs. Its effects must arrive when the connection is back. */
async function loseLine(act: () => Promise<void>): Promise<void> {
  await page.context().setOffline(true);
  server.cutLines();
  await act();
  await page.waitForTimeout(1000);
  await picture('offline');
  await page.context().setOffline(false);
}

async function picture(name: string): Promise<void> {
  if (SHOTS) await page.screenshot({ path: `${SHOTS}/${name}.png` });
}

function isConnected(): boolean {
  const { GameMgr } = globalThis as unknown as { GameMgr: { wsClient: { isConnected: boolean } } };
  return GameMgr.wsClient.isConnected;
}

function keepSpeaker(): void {
  globalThis.AudioContext = class extends AudioContext {
    constructor() {
      super();
      Object.assign(globalThis, { speaker: this });
    }
  };
}

/** Removes functions that browsers of 2022 do not have, because the game must work without them. */
function forgetNewerParts(): void {
  const lists = [Array, Object.getPrototypeOf(Uint8Array) as typeof Uint8Array].map((type) => type.prototype);
  const newer = 'at findLast findLastIndex toReversed toSorted toSpliced with'.split(' ');
  const parts: [object, string[]][] = [
    ...lists.map((list): [object, string[]] => [list, newer]),
    [String.prototype, ['at', 'isWellFormed', 'toWellFormed']],
    [Object, ['hasOwn', 'groupBy']],
    [Map, ['groupBy']],
    [Promise, ['withResolvers', 'try']],
    [Array, ['fromAsync']],
    [AbortSignal, ['timeout', 'any']],
    [Set.prototype, ['union', 'intersection', 'difference', 'isSubsetOf']],
    [Object.getPrototypeOf(Object.getPrototypeOf([].values())), ['map', 'filter', 'toArray', 'some', 'find']],
    [globalThis, ['structuredClone', 'OffscreenCanvas', 'requestIdleCallback']],
  ];
  for (const [owner, names] of parts) for (const name of names) Reflect.deleteProperty(owner, name);
}
