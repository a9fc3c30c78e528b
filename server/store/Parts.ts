import type { Kept, Ledger } from './Ledger';

/** How each part starts, for whoever it belongs to. */
type Starts = ReadonlyMap<string, (owner: never) => unknown>;

/** Gives parts to read. */
class Reader {
  constructor(readonly parts: Parts<object>) {}
}
/** By what starts the parts: each has a property of its own, as features read all the time and a proxy takes long. */
const readers = new WeakMap<Starts, typeof Reader>();

function readerOf(parts: Parts<object>, starts: Starts): Reader {
  const Kind = readers.get(starts) ?? class extends Reader {};
  readers.set(starts, Kind);
  for (const name of starts.keys())
    if (!Object.hasOwn(Kind.prototype, name))
      Object.defineProperty(Kind.prototype, name, {
        get(this: Reader) {
          return this.parts.read(name);
        },
      });
  return new Kind(parts);
}

/**
 * Data in named parts, each a text of its own in the store: it is read when somebody first asks for it, and written when
 * it has changed.
 */
export class Parts<Data extends object> implements Kept {
  readonly data: Data;
  /** The same, only to read: what is changed there is not noticed, and nobody looks whether anything was. */
  readonly view: Readonly<Data>;
  private readonly values = new Map<string, unknown>();
  /** By part, as the store has it. */
  private readonly texts = new Map<string, string>();
  /** Those that may have changed: somebody has asked for them. */
  private readonly seen = new Set<string>();
  private isStarting = false;

  constructor(
    private readonly ledger: Ledger,
    /** What the keys of its parts begin with. */
    private readonly key: string,
    private readonly starts: Starts,
  ) {
    const isPart = (name: string | symbol): name is string => typeof name === 'string' && starts.has(name);
    const get = (name: string | symbol): unknown =>
      isPart(name) && this.hasBegun(name) ? this.use(name) : undefined;
    this.view = readerOf(this, starts) as unknown as Data;
    this.data = new Proxy<Data>({} as Data, {
      get: (_, name) => get(name),
      set: (_, name, value) => {
        if (!isPart(name)) return false;
        this.use(name);
        this.values.set(name, value);
        return true;
      },
      has: (_, name) => isPart(name),
      ownKeys: () => [...starts.keys()],
      getOwnPropertyDescriptor: (_, name) =>
        isPart(name) ? { value: get(name), enumerable: true, configurable: true, writable: true } : undefined,
    });
  }

  /** Begins all that has not begun yet, in order: those to come are not in `data` meanwhile. */
  start(): void {
    this.isStarting = true;
    try {
      for (const name of this.starts.keys()) this.peek(name);
    } finally {
      this.isStarting = false;
    }
  }

  /** As `peek`; nothing for a part that is still to begin at the start. */
  read(name: string): unknown {
    return this.hasBegun(name) ? this.peek(name) : undefined;
  }

  /** A part to read in: what is changed there is not noticed. */
  peek(name: string): unknown {
    const known = this.values.get(name);
    if (known !== undefined) return known;
    if (!this.isThere(name)) {
      this.seen.add(name);
      this.values.set(name, this.starts.get(name)!(this as never));
    }
    return this.values.get(name);
  }

  /** A part to change. */
  use(name: string): unknown {
    const value = this.peek(name);
    this.seen.add(name);
    return value;
  }

  /** Anything may have changed, also through what somebody has held for long. */
  suspectAll(): void {
    for (const name of this.values.keys()) this.seen.add(name);
  }

  takeChanges(): Map<string, string> {
    const changes = new Map<string, string>();
    for (const name of this.seen) {
      const text = JSON.stringify(this.values.get(name));
      if (text === this.texts.get(name)) continue;
      this.texts.set(name, text);
      changes.set(this.key + name, text);
    }
    this.seen.clear();
    return changes;
  }

  forget(): void {
    this.values.clear();
    this.texts.clear();
    this.seen.clear();
  }

  private hasBegun(name: string): boolean {
    return !this.isStarting || this.isThere(name);
  }

  private isThere(name: string): boolean {
    if (this.values.has(name)) return true;
    const text = this.ledger.read(this.key + name);
    if (text === null) return false;
    this.texts.set(name, text);
    this.values.set(name, JSON.parse(text));
    return true;
  }
}
