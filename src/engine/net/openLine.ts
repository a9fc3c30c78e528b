import { clock } from '../time/Clock';

/** The near end of a connection. */
export interface SocketLine {
  send(bytes: Uint8Array): void;
  close(): void;
}

/** Hears what happens on it, in order; never within a call to the line. */
export interface LineListener {
  opened(): void;
  received(bytes: Uint8Array): void;
  /** `closed` follows. */
  failed(): void;
  closed(): void;
}

export type SocketCarrier = (address: string, listener: LineListener) => SocketLine;

export const openLine: SocketCarrier = (address, listener) => {
  try {
    return open(address, listener);
  } catch {
    // There are no sockets here, or none to such an address.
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
