/** Texts by key; null takes one away. */
export type Changes = ReadonlyMap<string, string | null>;

/** Where the server keeps all that outlasts it. */
export interface Store {
  /** Also what is still being written. */
  read(key: string): string | null;
  /** All of it, or nothing. */
  write(changes: Changes): void;
  /** Calls back when all that has been written so far is safe: at once when it is. */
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
