import type { Kept, Ledger } from './Ledger';

/** For each part's name, the function that makes its first value for an owner. */
type Starts = ReadonlyMap<string, (owner: never) => unknown>;

/** Read access to the parts of one owner. */
class Reader {
  constructor(readonly parts: Parts<object>) {}
}
/**
 * One reader class for each kind of owner, with a real property for each part: features read all the time, and a proxy
 * would be slow.
 */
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
 * Data in named parts, each saved as a text of its own. A part is read from the store when it is first asked for, and
 * written when it has changed.
 */
export class Parts<Data extends object> implements Kept {
  readonly data: Data;
  /**
   * The same data, for reading only: changes made through it are not saved, and the parts need no comparison at the next
   * save.
   */
  readonly view: Readonly<Data>;
  private readonly values = new Map<string, unknown>();
  /** For each part, its text in the store. */
  private readonly texts = new Map<string, string>();
  /** Names of parts that may have changed, because somebody got them through `data`. */
  private readonly seen = new Set<string>();
  private isStarting = false;

  constructor(
    private readonly ledger: Ledger,
    /** What the store's keys of all parts begin with. */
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

  /** Makes the first values of all missing parts, in order. Meanwhile, later parts are undefined in `data`. */
  start(): void {
    this.isStarting = true;
    try {
      for (const name of this.starts.keys()) this.peek(name);
    } finally {
      this.isStarting = false;
    }
  }

  /** Like `peek`, but undefined for a part that `start` has not reached yet. */
  read(name: string): unknown {
    return this.hasBegun(name) ? this.peek(name) : undefined;
  }

  /** A part for reading: changes made to it are not saved. */
  peek(name: string): unknown {
    const known = this.values.get(name);
    if (known !== undefined) return known;
    if (!this.isThere(name)) {
      this.seen.add(name);
      this.values.set(name, this.starts.get(name)!(this as never));
    }
    return this.values.get(name);
  }

  /** A part for changing: it is compared and saved with the next changes. */
  use(name: string): unknown {
    const value = this.peek(name);
    this.seen.add(name);
    return value;
  }

  /** Compares all loaded parts at the next save: code may have changed objects that it got long ago. */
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
