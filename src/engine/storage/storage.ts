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
    return typeof document === 'undefined' ? null : new PageStore(localStorage);
  } catch {
    return null;
  }
}
