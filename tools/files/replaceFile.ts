import { mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';

/** Replaces a file at once, so that nobody ever reads half of it; leaves it alone when nothing changed. */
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
