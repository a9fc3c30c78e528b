import { MemoryStore } from './MemoryStore';
import { PageStore } from './PageStore';
import type { TextStore } from './TextStore';

/** Keeps small texts from run to run: in the browser, else until `keepTextsIn` names a better place. */
export let storage: TextStore = storeOfPage() ?? new MemoryStore();

export function keepTextsIn(store: TextStore): void {
  storage = store;
}

/** Null in Node, and where the player does not let pages keep anything. */
function storeOfPage(): TextStore | null {
  try {
    // Some web views have none at all.
    return typeof document === 'undefined' || !localStorage ? null : new PageStore(localStorage);
  } catch {
    return null;
  }
}
