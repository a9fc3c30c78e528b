import { MemoryStore } from './MemoryStore';
import { PageStore } from './PageStore';
import type { TextStore } from './TextStore';

/** Keeps small texts between runs, where the platform can; otherwise only until `keepTextsIn` sets another store. */
export let storage: TextStore = storeOfPage() ?? new MemoryStore();

export function keepTextsIn(store: TextStore): void {
  storage = store;
}

/** Null in Node, and when the player does not allow pages to store anything. */
function storeOfPage(): TextStore | null {
  try {
    // Some web views have no `localStorage` at all.
    return typeof document === 'undefined' || !localStorage ? null : new PageStore(localStorage);
  } catch {
    return null;
  }
}
