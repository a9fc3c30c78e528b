import { mkdtempSync, readdirSync, readFileSync, rmSync, statSync, utimesSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { brotliDecompressSync } from 'node:zlib';
import { expect, test } from 'vitest';
import { replaceFile } from '../files/replaceFile';
import { packPage } from './packPage';

test('a file that is replaced while it is being packed gets no copy of its old content', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'page-'));
  const file = join(folder, 'index.json');
  const [before, after] = ['old', 'new'].map((text) => text.repeat(200)) as [string, string];
  replaceFile(file, before);
  utimesSync(file, 1, 1);
  const packing = packPage(folder);
  replaceFile(file, after);
  await packing;
  expect(readdirSync(folder)).toEqual(['index.json']);
  await packPage(folder);
  expect(brotliDecompressSync(readFileSync(`${file}.br`)).toString()).toBe(after);
  rmSync(folder, { recursive: true });
});

test('a file that is written again with the same content gets a copy that is not older', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'page-'));
  const file = join(folder, 'index.json');
  writeFileSync(file, 'same'.repeat(200));
  await packPage(folder);
  utimesSync(`${file}.br`, 1, 1);
  await packPage(folder);
  expect(statSync(`${file}.br`).mtimeMs).toBeGreaterThanOrEqual(statSync(file).mtimeMs);
  rmSync(folder, { recursive: true });
});
