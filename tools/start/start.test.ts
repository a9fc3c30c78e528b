import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import { DiskStore } from '../../server/store/DiskStore';

const run = (env: NodeJS.ProcessEnv) => {
  const child = spawn('npm', ['start'], { env: { ...process.env, ...env } });
  const told = { text: '' };
  for (const stream of [child.stdout, child.stderr]) stream.on('data', (part) => (told.text += part));
  return { child, told };
};

test('npm start serves the page, refuses a second server on its port or data, and ends cleanly', async () => {
  const DATA = mkdtempSync(join(tmpdir(), 'players-'));
  const { child, told } = run({ PORT: '0', DATA });
  await vi.waitFor(() => expect(told.text).toContain('http://localhost:'), 200_000);
  const [address] = /http:\S+/.exec(told.text)!;
  const [, PORT] = /:(\d+)\//.exec(address)!;
  expect(await (await fetch(address)).text()).toContain('G_FOLLOW');

  const refused = [
    [{ PORT, DATA }, `Port ${PORT} is taken`],
    [{ PORT: '0', DATA }, 'Another server'],
    [{ PORT: '80 80' }, 'PORT must be a number'],
  ] as const;
  for (const [env, why] of refused) {
    const other = run(env);
    expect(await once(other.child, 'close')).toEqual([1, null]);
    expect(other.told.text).toContain(why);
  }

  child.kill();
  const store = await vi.waitFor(() => DiskStore.open(DATA), 20_000);
  await store.close();
  await expect(fetch(address)).rejects.toThrow();
  rmSync(DATA, { recursive: true });
});
