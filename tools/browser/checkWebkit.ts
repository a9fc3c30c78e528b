// Checks in WebKit, the engine of Safari, that the built page starts, logs in and draws a screen, and logs no error.
// Needs `webkit2gtk-driver` and `xvfb` of Debian. Exits with an error if the game does not work.
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { readFileSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { createServer, type AddressInfo } from 'node:net';
import { setTimeout as sleep } from 'node:timers/promises';
import { PAGE } from '../page/buildPage';
import { serveGame } from './serveGame';

const PATIENCE = 180_000;
/** A drawn screen has far more colours than a page that shows a message or nothing. */
const COLORS = 500;

/** Collects everything that goes wrong, from the first script on. */
const LISTEN = `<script>
  globalThis.wrong = [];
  addEventListener('error', ({ message }) => message && wrong.push(message));
  addEventListener('unhandledrejection', ({ reason }) => wrong.push(String(reason)));
  console.error = (...what) => wrong.push(what.join(' '));
</script>`;

function sendDocument({ url }: IncomingMessage, response: ServerResponse): boolean {
  if (!url!.startsWith('/?')) return false;
  const text = readFileSync(`${PAGE}/index.html`, 'utf8').replace('<head>', `<head>${LISTEN}`);
  response.writeHead(200, { 'content-type': 'text/html; charset=utf-8' }).end(text);
  return true;
}

async function freePort(): Promise<number> {
  const probe = createServer().listen(0, '127.0.0.1');
  await once(probe, 'listening');
  const { port } = probe.address() as AddressInfo;
  await new Promise((resolve) => probe.close(resolve));
  return port;
}

const game = await serveGame(['level 20', 'pass 104'], sendDocument);
const port = await freePort();
// A screen without a monitor. It tells its number on the third stream.
const screen = spawn('Xvfb', ['-displayfd', '3'], { stdio: ['ignore', 'ignore', 'ignore', 'pipe'] });
const [number] = (await once(screen.stdio[3]!, 'data')) as [Buffer];
const driver = spawn('WebKitWebDriver', [`--port=${port}`], {
  env: { ...process.env, DISPLAY: `:${String(number).trim()}` },
  stdio: 'ignore',
});

/** Sends a command of the WebDriver protocol. */
async function command<Value>(path: string, body?: object): Promise<Value> {
  const method = body ? 'POST' : 'GET';
  const answer = await fetch(`http://127.0.0.1:${port}${path}`, { method, body: JSON.stringify(body) });
  const { value } = (await answer.json()) as { value: Value & { message?: string } };
  if (!answer.ok) throw new Error(value.message);
  return value;
}

async function check(): Promise<string[]> {
  const isUp = () => command('/status').then(Boolean, () => false);
  for (let ms = 0; !(await isUp()); ms += 100) {
    if (ms > PATIENCE) throw new Error('WebKit does not start');
    await sleep(100);
  }
  const { sessionId } = await command<{ sessionId: string }>('/session', { capabilities: {} });
  const session = `/session/${sessionId}`;
  const evaluate = <Value>(script: string, ...args: unknown[]) =>
    command<Value>(`${session}/execute/async`, { script, args });
  await command(`${session}/timeouts`, { script: PATIENCE });
  await command(`${session}/url`, { url: `http://localhost:${game.port}/?play=S3` });
  const stopped = await evaluate<string>(`
    const [done] = arguments;
    const look = setInterval(() => {
      const message = document.getElementById('stopped');
      if (!message && !document.documentElement.dataset.ready) return;
      clearInterval(look);
      done(message?.textContent ?? '');
    }, 200);`);
  if (stopped) return [`the page says "${stopped}"`];
  const picture = await command<string>(`${session}/screenshot`);
  const colors = await evaluate<number>(
    `const [source, done] = arguments;
    const image = new Image();
    image.onload = () => {
      const { width, height } = image;
      const brush = Object.assign(document.createElement('canvas'), { width, height }).getContext('2d');
      brush.drawImage(image, 0, 0);
      done(new Set(new Uint32Array(brush.getImageData(0, 0, width, height).data.buffer)).size);
    };
    image.src = 'data:image/png;base64,' + source;`,
    picture,
  );
  const wrong = await evaluate<string[]>('arguments[0](wrong)');
  return [...(colors < COLORS ? [`the screen has only ${colors} colours`] : []), ...wrong];
}

const problems = await check().catch((error) => [String(error)]);
// The browser ends with its screen.
for (const child of [driver, screen]) child.kill();
await game.close();
for (const problem of problems) console.error(problem);
console.log(problems.length === 0 ? 'webkit: fine' : `webkit: ${problems.length} problems`);
process.exit(problems.length === 0 ? 0 : 1);
