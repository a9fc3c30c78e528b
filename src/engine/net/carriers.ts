import { fetchText, type HttpCarrier } from './fetchText';
import { openLine, type SocketCarrier } from './openLine';

interface Carriers {
  http: HttpCarrier;
  socket: SocketCarrier;
}

/** The functions that connect to servers. Tests replace them by connections in memory: see inMemory.ts. */
export const carriers: Carriers = { http: fetchText, socket: openLine };
