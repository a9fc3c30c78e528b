/** Texts by key; null deletes a key. */
export type Changes = ReadonlyMap<string, string | null>;

/** Where the server keeps everything that must outlast it. */
export interface Store {
  /** Also finds texts that are still being written. */
  read(key: string): string | null;
  /** Writes all changes or none. */
  write(changes: Changes): void;
  /** Calls back when everything written so far is safe; immediately if it already is. */
  whenSafe(call: () => void): void;
}

/** Keeps everything until the process ends: for tests and tools. */
export class MemoryStore implements Store {
  private readonly texts = new Map<string, string>();

  read(key: string): string | null {
    return this.texts.get(key) ?? null;
  }

  write(changes: Changes): void {
    for (const [key, text] of changes) {
      if (text === null) this.texts.delete(key);
      else this.texts.set(key, text);
    }
  }

  whenSafe(call: () => void): void {
    call();
  }
}
