import { mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

/** Where the server keeps its texts. Names are made by the server, never by a client. */
export interface Files {
  read(name: string): string | null;
  write(name: string, text: string): void;
}

/** Keeps everything until the process ends: for tests. */
export class MemoryFiles implements Files {
  private texts = new Map<string, string>();

  read(name: string): string | null {
    return this.texts.get(name) ?? null;
  }

  write(name: string, text: string): void {
    this.texts.set(name, text);
  }
}

/** Keeps files in a folder. */
export class DiskFiles implements Files {
  constructor(private readonly folder: string) {}

  read(name: string): string | null {
    try {
      return readFileSync(join(this.folder, name), 'utf8');
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code === 'ENOENT') return null;
      throw error;
    }
  }

  write(name: string, text: string): void {
    const path = join(this.folder, name);
    mkdirSync(dirname(path), { recursive: true });
    // Written beside and renamed: a crash leaves the old file or the new one, never half of it.
    writeFileSync(`${path}.new`, text);
    renameSync(`${path}.new`, path);
  }
}
