import { mkdirSync, mkdtempSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import { watchFolders } from './watchFolders';

test('watchFolders notices changes in old and new folders and in replaced files', async () => {
  const root = mkdtempSync(join(tmpdir(), 'watched-'));
  mkdirSync(join(root, 'old/inner'), { recursive: true });
  const changed = vi.fn();
  const stop = watchFolders([root], changed);
  const noticed = async (change: () => void): Promise<void> => {
    changed.mockClear();
    change();
    await vi.waitFor(() => expect(changed).toHaveBeenCalled(), 10_000);
  };
  await noticed(() => writeFileSync(join(root, 'old/inner/a.ts'), '1'));
  for (const text of ['2', '3'])
    await noticed(() => {
      writeFileSync(join(root, 'old/inner/a.ts.new'), text);
      renameSync(join(root, 'old/inner/a.ts.new'), join(root, 'old/inner/a.ts'));
    });
  await noticed(() => mkdirSync(join(root, 'new/inner'), { recursive: true }));
  await noticed(() => writeFileSync(join(root, 'new/inner/b.ts'), '1'));
  await noticed(() => rmSync(join(root, 'old'), { recursive: true }));
  stop();
  rmSync(root, { recursive: true });
});
