import { readdirSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { HOUR_MS } from '../../src/base/durations';
import { plainName } from './plainName';
import { readIfThere, replaceFile } from './replaceFile';

/** Milliseconds for which an open page may still request files of an older build. */
const GRACE = HOUR_MS;

/**
 * Removes the files of a folder that have not been in `wanted` for an hour. `memory` is the file that stores since when
 * each is unwanted.
 */
export function dropLeftovers(folder: string, wanted: ReadonlySet<string>, memory: string): void {
  const before = JSON.parse(readIfThere(memory)?.toString() ?? '{}') as Record<string, number>;
  const now = Date.now();
  const kept: Record<string, number> = {};
  for (const name of readdirSync(folder)) {
    if (wanted.has(plainName(name))) continue;
    const since = before[name] ?? now;
    if (now - since > GRACE) rmSync(join(folder, name), { recursive: true, force: true });
    else kept[name] = since;
  }
  replaceFile(memory, JSON.stringify(kept));
}
