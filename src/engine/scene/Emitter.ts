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
  /** Touches only: hear the event on its way down, before the node it belongs to. */
  capture?: boolean;
}

/**
 * A list of listeners. While an event is being sent, listeners may come and go and their owners may be
 * destroyed: new ones wait for the next event, and what is gone hears nothing more.
 */
export class Emitter<E extends EventMap<E>> {
  private _entries: Entry[] = [];
  private _sending = 0;
  private _gaps = false;

  /** Listening twice with the same function and receiver counts once. */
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
    if (!this._entries.some((other) => isSame(entry, other))) this._entries.push(entry);
  }

  once<K extends keyof E, R extends object>(
    type: K,
    call: (this: R, ...args: E[K]) => void,
    receiver?: R,
  ): void {
    this.on(type, call, receiver, { once: true });
  }

  /** Without a function: every listener of the event; without a receiver: those of all receivers. */
  off<K extends keyof E>(type: K, call?: (...args: E[K]) => void, receiver?: object): void {
    this._remove(
      (entry) =>
        entry.type === type &&
        (call === undefined || entry.call === (call as unknown)) &&
        (receiver === undefined || entry.receiver === receiver),
    );
  }

  offReceiver(receiver: object): void {
    this._remove((entry) => entry.receiver === receiver);
  }

  clear(): void {
    this._remove(() => true);
  }

  has(type: keyof E): boolean {
    return this._entries.some((entry) => entry.type === type && entry.call !== null);
  }

  emit<K extends keyof E>(type: K, ...args: E[K]): void {
    this.send(type, args, false);
  }

  /** `goOn` is asked before each listener; false ends the round. */
  send<K extends keyof E>(type: K, args: E[K], capture: boolean, goOn?: () => boolean): void {
    const entries = this._entries;
    const end = entries.length;
    this._sending++;
    for (let i = 0; i < end; i++) {
      const entry = entries[i]!;
      if (entry.type !== type || entry.capture !== capture || entry.call === null) continue;
      if (goOn !== undefined && !goOn()) break;
      this._call(entry, args);
    }
    this._sending--;
    if (this._gaps && this._sending === 0) this._closeGaps();
  }

  private _call(entry: Entry, args: unknown[]): void {
    const { call, receiver } = entry;
    if (entry.once || isGone(receiver)) this._drop(entry);
    if (isGone(receiver)) return;
    try {
      call!.apply(receiver, args as never[]);
    } catch (error) {
      reportError(error);
    }
  }

  private _remove(which: (entry: Entry) => boolean): void {
    for (const entry of this._entries) if (which(entry)) this._drop(entry);
    if (this._sending === 0) this._closeGaps();
  }

  private _drop(entry: Entry): void {
    entry.call = null;
    this._gaps = true;
  }

  private _closeGaps(): void {
    this._entries = this._entries.filter((entry) => entry.call !== null);
    this._gaps = false;
  }
}

function isGone(receiver: object | null): boolean {
  return receiver !== null && (receiver as { valid?: boolean }).valid === false;
}

function isSame(a: Entry, b: Entry): boolean {
  return a.type === b.type && a.call === b.call && a.receiver === b.receiver && a.capture === b.capture;
}
