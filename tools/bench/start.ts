import { gzipSync } from 'node:zlib';
import type { Response } from 'playwright-core';
import { openPage } from '../browser/openPage';
import { serveGame } from '../browser/serveGame';
import type { BenchRow } from './BenchRow';

/** What the launch says when the login screen stands. */
const LOADING_DESTROY = 6;

interface Launch {
  getInstance(): { addEvent(id: number, handler: () => void): void };
}

/** What a new player's browser loads, and how long that takes, until the login screen stands: the built page. */
export async function start(): Promise<BenchRow[]> {
  const server = await serveGame();
  const { page, close } = await openPage('about:blank', { pixelRatio: 1 });
  try {
    const responses: Response[] = [];
    page.on('response', (response) => {
      // Drawings pass through the browser once more when they are decoded.
      if (!response.url().startsWith('blob:')) responses.push(response);
    });
    await page.addInitScript((event) => {
      let hub: Launch | undefined;
      // The start names its hub here before it does anything else.
      Object.defineProperty(globalThis, 'MainMgr', {
        get: () => hub,
        set: (value: Launch) => {
          hub = value;
          value.getInstance().addEvent(event, () => {
            Object.assign(globalThis, { loginStands: performance.now() });
          });
        },
      });
    }, LOADING_DESTROY);
    await page.goto(`http://localhost:${server.port}/`);
    const time = await page.waitForFunction(() => (globalThis as { loginStands?: number }).loginStands);
    const all = await Promise.all(responses.map(sizeOf));
    const kilobytes = (isWanted: (type: string) => boolean) =>
      all.reduce((sum, [type, bytes]) => sum + (isWanted(type) ? bytes : 0), 0) / 1000;
    const isScript = (type: string) => type === 'script';
    return [
      {
        name: 'scripts until the login stands, compressed',
        value: kilobytes(isScript),
        unit: ' kB',
        goal: 400,
      },
      {
        name: 'fonts, pictures and data until then, compressed',
        value: kilobytes((type) => !isScript(type)),
        unit: ' kB',
        goal: 300,
        note: `${all.length} requests`,
      },
      {
        name: 'time until the login stands',
        value: (await time.jsonValue())!,
        unit: 'ms',
        note: 'without a graphics card most of it is WebGL',
      },
    ];
  } finally {
    await close();
    await server.close();
  }
}

async function sizeOf(response: Response): Promise<readonly [type: string, bytes: number]> {
  const body = await response.body().catch(() => Buffer.alloc(0));
  const isPacked = response.url().endsWith('.woff2');
  return [response.request().resourceType(), isPacked ? body.length : gzipSync(body).length];
}
