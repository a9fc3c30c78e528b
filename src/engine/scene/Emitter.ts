import { reportError } from './errors';

/** The arguments of each event, by event name. */
export type EventMap<E> = { [K in keyof E]: unknown[] };
type Listener<A extends unknown[]> = (...args: A) => void;

interface Entry {
  type: unknown;
  call: Listener<never[]> | null;
  receiver: object | null;
  once: boolean;
  capture: boolean;
}

export interface ListenOptions {
  once?: boolean;
  /** Only for touches: the listener hears the event on its way down, before the node it belongs to. */
  capture?: boolean;
}

/**
 * A list of listeners. While an event is being sent, listeners may be added and removed and their owners destroyed:
 * new listeners wait for the next event, and removed ones hear nothing more.
 */
export class Emitter<E extends EventMap<E>> {
  private entries: Entry[] = [];
  private sending = 0;
  private gaps = false;

  /** Adds a listener. The same function and receiver count only once. */
  on<K extends keyof E, R extends object>(
    type: K,
    call: (this: R, ...args: E[K]) => void,
    receiver?: R,
    { once = false, capture = false }: ListenOptions = {},
  ): void {
    const entry: Entry = {
      type,
      call: call as unknown as Listener<never[]>,
      receiver: receiver ?? null,
      once,
      capture,
    };
    if (!this.entries.some((other) => isSame(entry, other))) this.entries.push(entry);
  }

  once<K extends keyof E, R extends object>(
    type: K,
    call: (this: R, ...args: E[K]) => void,
    receiver?: R,
  ): void {
    this.on(type, call, receiver, { once: true });
  }

  /** Removes listeners of an event: without a function, all of them; without a receiver, those of all receivers. */
  off<K extends keyof E>(type: K, call?: (...args: E[K]) => void, receiver?: object): void {
    this.remove(
      (entry) =>
        entry.type === type &&
        (call === undefined || entry.call === (call as unknown)) &&
        (receiver === undefined || entry.receiver === receiver),
    );
  }

  offReceiver(receiver: object): void {
    this.remove((entry) => entry.receiver === receiver);
  }

  clear(): void {
    this.remove(() => true);
  }

  has(type: keyof E): boolean {
    return this.entries.some((entry) => entry.type === type && entry.call !== null);
  }

  emit<K extends keyof E>(type: K, ...args: E[K]): void {
    this.send(type, args, false);
  }

  /** Calls the listeners of an event. `goOn` is asked before each one; false skips the rest. */
  send<K extends keyof E>(type: K, args: E[K], capture: boolean, goOn?: () => boolean): void {
    const entries = this.entries;
    const end = entries.length;
    this.sending++;
    for (let i = 0; i < end; i++) {
      const entry = entries[i];
      if (entry.type !== type || entry.capture !== capture || entry.call === null) continue;
      if (goOn !== undefined && !goOn()) break;
      this.call(entry, args);
    }
    this.sending--;
    if (this.gaps && this.sending === 0) this.closeGaps();
  }

  private call(entry: Entry, args: unknown[]): void {
    const { call, receiver } = entry;
    if (entry.once || isGone(receiver)) this.drop(entry);
    if (isGone(receiver)) return;
    try {
      call!.apply(receiver, args as never[]);
    } catch (error) {
      reportError(error);
    }
  }

  private remove(which: (entry: Entry) => boolean): void {
    for (const entry of this.entries) if (which(entry)) this.drop(entry);
    if (this.sending === 0) this.closeGaps();
  }

  private drop(entry: Entry): void {
    entry.call = null;
    this.gaps = true;
  }

  private closeGaps(): void {
    this.entries = this.entries.filter((entry) => entry.call !== null);
    this.gaps = false;
  }
}

function isGone(receiver: object | null): boolean {
  return receiver !== null && (receiver as { valid?: boolean }).valid === false;
}

function isSame(a: Entry, b: Entry): boolean {
  return a.type === b.type && a.call === b.call && a.receiver === b.receiver && a.capture === b.capture;
}
