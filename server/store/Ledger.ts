import type { Store } from './Store';

/** Saved data that knows which of its parts have changed. */
export interface Kept {
  /** Returns the changed texts since the last call, by key. */
  takeChanges(): Map<string, string>;
  /** Drops the data in memory, so that it is read from the store again. */
  forget(): void;
}

/**
 * The only way to the store for the server's data: all changes of a request are written together, or none. Answers leave
 * once the changes are safe.
 */
export class Ledger {
  private changes = new Map<string, string | null>();
  private changed = new Set<Kept>();
  private touched = new Set<Kept>();
  private calls: (() => void)[] = [];
  private isOpen = false;

  constructor(
    private readonly store: Store,
    /** Returns a key and a text that are written together with any change. */
    private readonly stamp?: () => readonly [key: string, text: string],
  ) {}

  read(key: string): string | null {
    const changed = this.changes.get(key);
    return changed === undefined ? this.store.read(key) : changed;
  }

  write(key: string, text: string | null): void {
    this.together(() => this.changes.set(key, text));
  }

  /** Marks data as changed: it is written with the present request, or at once if there is none. */
  save(kept: Kept): void {
    this.together(() => this.touch(kept));
  }

  /** Calls back when everything so far is safely stored; never if the present request is refused. */
  whenSaved(call: () => void): void {
    if (this.isOpen) this.calls.push(call);
    else this.store.whenSafe(call);
  }

  /**
   * Starts a group of changes that ends with `commit` or `cancel`. Changes of the data in `kept` are found without calling
   * `save`.
   */
  begin(...kept: readonly Kept[]): void {
    this.isOpen = true;
    for (const one of kept) this.touch(one);
  }

  /** Writes all changes of `work` together: with the present request, if there is one. */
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
    if (this.hasChanges()) {
      if (this.stamp) this.changes.set(...this.stamp());
      this.store.write(this.changes);
    }
    const { calls } = this;
    this.close();
    for (const call of calls) this.store.whenSafe(call);
  }

  cancel(): void {
    const { changed } = this;
    this.close();
    for (const kept of changed) kept.forget();
  }

  /** Data that may have changed since the last call, so that callers need not look at thousands of players each time. */
  takeTouched(): ReadonlySet<Kept> {
    const { touched } = this;
    // Data of the present request may still change.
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
