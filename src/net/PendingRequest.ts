import type { Message } from './wire/Message';

/** A request that waits for its reply. */
export class PendingRequest {
  /** How often the request was sent again. */
  timeoutTryNum = 0;
  /** How often the request was late while the session was not authenticated. */
  noAuthTag = 0;
  /** The server indexes of all frames that carried this request's client index. */
  readonly serverIdxArr: number[] = [];

  constructor(
    readonly complete: (message: Message) => void,
    /** The time when the request counts as late, in milliseconds of the clock. */
    public timeout: number,
    /** The encoded request, for sending it again. */
    readonly buffer: Uint8Array,
    readonly msgId: number,
    readonly clientIdx: number,
  ) {}

  isIn(serverIdx: number): boolean {
    return this.serverIdxArr.includes(serverIdx);
  }
}
