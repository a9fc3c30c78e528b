import { mkdirSync, readdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { lockFolder } from './lockFolder';

/** Where the server keeps its texts. Names are made by the server, never by a client. */
export interface Files {
  read(name: string): string | null;
  write(name: string, text: string): void;
  /** The names of all files in a folder, without the folder's. */
  list(folder: string): string[];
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

  list(folder: string): string[] {
    const names = [...this.texts.keys()].filter((name) => name.startsWith(`${folder}/`));
    return names.map((name) => name.slice(folder.length + 1));
  }
}

/** Keeps files in a folder, which no other server may use meanwhile. */
export class DiskFiles implements Files {
  /** Lets others use the folder. */
  readonly close: () => void;

  constructor(private readonly folder: string) {
    this.close = lockFolder(folder);
  }

  read(name: string): string | null {
    return orNothing(() => readFileSync(join(this.folder, name), 'utf8'));
  }

  write(name: string, text: string): void {
    const path = join(this.folder, name);
    mkdirSync(dirname(path), { recursive: true });
    // Written beside and renamed: a crash leaves the old file or the new one, never half of it.
    writeFileSync(`${path}.new`, text);
    renameSync(`${path}.new`, path);
  }

  list(folder: string): string[] {
    return orNothing(() => readdirSync(join(this.folder, folder))) ?? [];
  }
}

/** What is read, or nothing when it is not there. */
function orNothing<T>(read: () => T): T | null {
  try {
    return read();
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code === 'ENOENT') return null;
    throw error;
  }
}
