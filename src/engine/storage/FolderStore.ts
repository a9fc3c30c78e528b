import { mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { TextStore } from './TextStore';

const ENDING = '.txt';

/** Keeps each text in a file, for use in Node. */
export class FolderStore implements TextStore {
  constructor(private readonly folder: string) {
    mkdirSync(folder, { recursive: true });
  }

  get(key: string): string | null {
    try {
      return readFileSync(this.fileOf(key), 'utf8');
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code === 'ENOENT') return null;
      throw error;
    }
  }

  set(key: string, text: string): void {
    // Written to another file and then renamed, so that a crash leaves the old text.
    const file = this.fileOf(key);
    writeFileSync(`${file}.new`, text);
    renameSync(`${file}.new`, file);
  }

  remove(key: string): void {
    rmSync(this.fileOf(key), { force: true });
  }

  keys(): string[] {
    const files = readdirSync(this.folder).filter((file) => file.endsWith(ENDING));
    return files.map((file) => decodeURIComponent(file.slice(0, -ENDING.length)));
  }

  private fileOf(key: string): string {
    return join(this.folder, encodeURIComponent(key) + ENDING);
  }
}
