import { copyFileSync, mkdirSync, readdirSync, renameSync, rmSync, statSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { plainName } from './plainName';

/**
 * Copies a folder to another and removes all other files there. Unchanged files are not touched and keep their
 * compressed copies.
 */
export function mirrorFolder(from: string, to: string): void {
  mkdirSync(to, { recursive: true });
  const wanted = new Set(filesIn(from));
  for (const file of wanted)
    if (isNewer(join(from, file), join(to, file))) copy(join(from, file), join(to, file));
  for (const file of filesIn(to)) if (!wanted.has(plainName(file))) rmSync(join(to, file), { force: true });
}

const filesIn = (folder: string): string[] =>
  readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile() && !entry.name.endsWith('.new'))
    .map((entry) => join(entry.parentPath, entry.name).slice(join(folder).length + 1));

function isNewer(from: string, to: string): boolean {
  const copied = statSync(to, { throwIfNoEntry: false });
  if (!copied) return true;
  const { mtimeMs, size } = statSync(from);
  return mtimeMs > copied.mtimeMs || size !== copied.size;
}

function copy(from: string, to: string): void {
  mkdirSync(dirname(to), { recursive: true });
  const draft = `${to}.${process.pid}.new`;
  copyFileSync(from, draft);
  renameSync(draft, to);
}
