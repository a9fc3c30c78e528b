import { createHash } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';

export function hash(content: string | Uint8Array): string {
  return createHash('sha256').update(content).digest('hex').slice(0, 12);
}

/** Returns hashes of files' contents, to find out whether they have changed. Reads each file only once. */
export class Stamps {
  private readonly known = new Map<string, string>();

  of(files: readonly string[]): string {
    return hash(files.map((file) => this.one(file)).join());
  }

  private one(file: string): string {
    const known = this.known.get(file);
    if (known !== undefined) return known;
    const stamp = existsSync(file) ? hash(readFileSync(file)) : 'gone';
    this.known.set(file, stamp);
    return stamp;
  }
}
