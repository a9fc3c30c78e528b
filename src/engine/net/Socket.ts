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
  /** Messages arrive in the order in which they were sent. */
  message: [bytes: Uint8Array];
  /** A close event follows. */
  error: [];
  /** Always sent once, as the last event. */
  close: [];
}

/** A connection to a server for binary messages. It opens by itself; `events.clear()` removes all listeners. */
export class Socket {
  readonly events = new Emitter<SocketEvents>();
  private currentState = SocketState.CONNECTING;
  private readonly line: SocketLine;

  constructor(address: string) {
    this.line = carriers.socket(address, {
      opened: () => this.open(),
      received: (bytes) => this.events.emit('message', bytes),
      failed: () => this.events.emit('error'),
      closed: () => this.end(),
    });
  }

  get state(): SocketState {
    return this.currentState;
  }

  /** Sends a message; does nothing unless the socket is open. */
  send(bytes: Uint8Array): void {
    if (this.currentState === SocketState.OPEN) this.line.send(bytes);
  }

  /** Starts to close the connection; the close event comes later. */
  close(): void {
    if (this.currentState >= SocketState.CLOSING) return;
    this.currentState = SocketState.CLOSING;
    this.line.close();
  }

  private open(): void {
    if (this.currentState !== SocketState.CONNECTING) return;
    this.currentState = SocketState.OPEN;
    this.events.emit('open');
  }

  private end(): void {
    if (this.currentState === SocketState.CLOSED) return;
    this.currentState = SocketState.CLOSED;
    this.events.emit('close');
  }
}
