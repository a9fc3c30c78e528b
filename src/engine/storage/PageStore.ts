import { MemoryStore } from './MemoryStore';
import type { TextStore } from './TextStore';

/** What the browser keeps for the page. What it refuses to keep, full or closed as it is, lasts until the run ends. */
export class PageStore implements TextStore {
  /** Newer than what the browser has. */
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
