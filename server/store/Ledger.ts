import type { Store } from './Store';

/** Something that is kept, and knows what of it has changed. */
export interface Kept {
  /** By key, what has changed since this was last asked. */
  takeChanges(): Map<string, string>;
  /** It is as the store has it. */
  forget(): void;
}

/**
 * What the server keeps comes to the store through here: all that a request changes is written as one, or not at all. Who
 * is to hear of it hears once it is safe.
 */
export class Ledger {
  private changes = new Map<string, string | null>();
  private changed = new Set<Kept>();
  private touched = new Set<Kept>();
  private calls: (() => void)[] = [];
  private isOpen = false;

  constructor(private readonly store: Store) {}

  read(key: string): string | null {
    const changed = this.changes.get(key);
    return changed === undefined ? this.store.read(key) : changed;
  }

  write(key: string, text: string | null): void {
    this.together(() => this.changes.set(key, text));
  }

  /** Something has changed: it is written with the request in hand, or else at once. */
  save(kept: Kept): void {
    this.together(() => this.touch(kept));
  }

  /** Calls back when all that has happened is safe; never when the request in hand is refused. */
  whenSaved(call: () => void): void {
    if (this.isOpen) this.calls.push(call);
    else this.store.whenSafe(call);
  }

  /** From now until `commit` or `cancel` all belongs together. These may change without being named. */
  begin(...kept: readonly Kept[]): void {
    this.isOpen = true;
    for (const one of kept) this.touch(one);
  }

  /** What this does is written as one: with the request in hand, if there is one. */
  together<T>(work: () => T): T {
    if (this.isOpen) return work();
    this.begin();
    try {
      const result = work();
      this.commit();
      return result;
    } catch (error) {
      this.cancel();
      throw error;
    }
  }

  hasChanges(): boolean {
    for (const kept of this.changed)
      for (const [key, text] of kept.takeChanges()) this.changes.set(key, text);
    return this.changes.size > 0;
  }

  commit(): void {
    if (this.hasChanges()) this.store.write(this.changes);
    const { calls } = this;
    this.close();
    for (const call of calls) this.store.whenSafe(call);
  }

  cancel(): void {
    const { changed } = this;
    this.close();
    for (const kept of changed) kept.forget();
  }

  /** All that may have changed since this was last asked: so nobody need look at thousands each time. */
  takeTouched(): ReadonlySet<Kept> {
    const { touched } = this;
    // Those in hand may change again.
    this.touched = new Set(this.changed);
    return touched;
  }

  private touch(kept: Kept): void {
    this.changed.add(kept);
    this.touched.add(kept);
  }

  private close(): void {
    this.isOpen = false;
    this.changes = new Map();
    this.changed = new Set();
    this.calls = [];
  }
}
