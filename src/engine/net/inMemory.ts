import type { SocketCarrier, SocketLine } from './openLine';

/** The server's end of a connection. */
export interface ServerLine {
  receive(bytes: Uint8Array): void;
  closed(): void;
}

/**
 * Connects sockets to a server in the same process: `carriers.socket = inMemory((_, line) => server.connect(line))`.
 * Everything arrives as soon as the running code has ended, before the clock moves on.
 */
export function inMemory(connect: (address: string, line: SocketLine) => ServerLine): SocketCarrier {
  return (address, client) => {
    let server: ServerLine | null = null;
    let isClosed = false;
    const later = (call: () => void): void => queueMicrotask(() => void (isClosed || call()));
    const close = (): void =>
      later(() => {
        isClosed = true;
        server?.closed();
        client.closed();
      });
    later(() => {
      server = connect(address, { send: (bytes) => deliver(bytes, (copy) => client.received(copy)), close });
      client.opened();
    });
    // The bytes are copied because the sender may reuse them at once.
    const deliver = (bytes: Uint8Array, to: (copy: Uint8Array) => void): void => {
      const copy = bytes.slice();
      later(() => to(copy));
    };
    return { send: (bytes) => deliver(bytes, (copy) => server!.receive(copy)), close };
  };
}
