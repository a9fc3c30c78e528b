import { Emitter } from '../scene/Emitter';
import { carriers } from './carriers';
import type { SocketLine } from './openLine';

export enum SocketState {
  CONNECTING,
  OPEN,
  CLOSING,
  CLOSED,
}

export interface SocketEvents {
  open: [];
  /** They come in the order in which they were sent. */
  message: [bytes: Uint8Array];
  /** A close follows. */
  error: [];
  /** Always the last, and once. */
  close: [];
}

/** A connection to a server for messages of bytes. It opens by itself; `events.clear()` detaches all handlers. */
export class Socket {
  readonly events = new Emitter<SocketEvents>();
  #state = SocketState.CONNECTING;
  readonly #line: SocketLine;

  constructor(address: string) {
    this.#line = carriers.socket(address, {
      opened: () => this.#open(),
      received: (bytes) => this.events.emit('message', bytes),
      failed: () => this.events.emit('error'),
      closed: () => this.#end(),
    });
  }

  get state(): SocketState {
    return this.#state;
  }

  /** Goes nowhere unless the socket is open. */
  send(bytes: Uint8Array): void {
    if (this.#state === SocketState.OPEN) this.#line.send(bytes);
  }

  /** The close event comes later. */
  close(): void {
    if (this.#state >= SocketState.CLOSING) return;
    this.#state = SocketState.CLOSING;
    this.#line.close();
  }

  #open(): void {
    if (this.#state !== SocketState.CONNECTING) return;
    this.#state = SocketState.OPEN;
    this.events.emit('open');
  }

  #end(): void {
    if (this.#state === SocketState.CLOSED) return;
    this.#state = SocketState.CLOSED;
    this.events.emit('close');
  }
}
