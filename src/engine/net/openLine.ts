import { clock } from '../time/Clock';

/** The client's end of a connection. */
export interface SocketLine {
  send(bytes: Uint8Array): void;
  close(): void;
}

/** Called for everything that happens on a connection, in order, but never during a call to the line. */
export interface LineListener {
  opened(): void;
  received(bytes: Uint8Array): void;
  /** A call of `closed` follows. */
  failed(): void;
  closed(): void;
}

export type SocketCarrier = (address: string, listener: LineListener) => SocketLine;

export const openLine: SocketCarrier = (address, listener) => {
  try {
    return open(address, listener);
  } catch {
    // The platform has no sockets, or the address is invalid.
    clock.after(0, () => {
      listener.failed();
      listener.closed();
    }).lasts = true;
    return { send: () => {}, close: () => {} };
  }
};

function open(address: string, listener: LineListener): SocketLine {
  const socket = new WebSocket(address);
  socket.binaryType = 'arraybuffer';
  socket.onopen = () => listener.opened();
  socket.onmessage = ({ data }) => {
    if (data instanceof ArrayBuffer) listener.received(new Uint8Array(data));
  };
  socket.onerror = () => listener.failed();
  socket.onclose = () => listener.closed();
  return { send: (bytes) => socket.send(bytes as Uint8Array<ArrayBuffer>), close: () => socket.close() };
}
