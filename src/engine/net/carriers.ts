import { fetchText, type HttpCarrier } from './fetchText';
import { openLine, type SocketCarrier } from './openLine';

interface Carriers {
  http: HttpCarrier;
  socket: SocketCarrier;
}

/** What brings requests and messages to their servers. Tests put connections in memory here: see inMemory.ts. */
export const carriers: Carriers = { http: fetchText, socket: openLine };
