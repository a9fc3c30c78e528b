import { mkdtempSync, readdirSync, readFileSync, rmSync, utimesSync } from 'node:fs';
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
