import { mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';

/**
 * Replaces a file in one step, so that no process can read a half-written file. Does nothing if the content is the
 * same.
 */
export function replaceFile(place: string, content: string | Uint8Array): void {
  if (readIfThere(place)?.equals(Buffer.from(content))) return;
  mkdirSync(dirname(place), { recursive: true });
  const draft = `${place}.${process.pid}.new`;
  writeFileSync(draft, content);
  renameSync(draft, place);
}

export function readIfThere(place: string): Buffer | null {
  try {
    return readFileSync(place);
  } catch {
    return null;
  }
}
