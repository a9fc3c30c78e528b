import { MemoryStore } from './MemoryStore';
import type { TextStore } from './TextStore';

/** Keeps texts in the browser's storage. When that is full or blocked, a text lasts only until the page is closed. */
export class PageStore implements TextStore {
  /** Texts that the browser did not store; they are newer than the stored ones. */
  private readonly refused = new MemoryStore();

  constructor(private readonly storage: Storage) {}

  get(key: string): string | null {
    return this.refused.get(key) ?? this.storage.getItem(key);
  }

  set(key: string, text: string): void {
    this.refused.remove(key);
    try {
      this.storage.setItem(key, text);
    } catch (error) {
      console.warn(`"${key}" lasts until the page is closed: ${String(error)}`);
      this.refused.set(key, text);
    }
  }

  remove(key: string): void {
    this.refused.remove(key);
    this.storage.removeItem(key);
  }

  keys(): string[] {
    return [...new Set([...Object.keys(this.storage), ...this.refused.keys()])];
  }
}
