import type { Message } from './wire/Message';

/** A request that waits for its reply. */
export class PendingRequest {
  /** Times it was sent again. */
  timeoutTryNum = 0;
  /** Checks that found it late while the session was not authenticated. */
  noAuthTag = 0;
  /** Server indexes of the frames that came with its client index. */
  readonly serverIdxArr: number[] = [];

  constructor(
    readonly complete: (message: Message) => void,
    /** When it is late. */
    public timeout: number,
    /** The frame as it was first sent. */
    readonly buffer: Uint8Array,
    readonly msgId: number,
    readonly clientIdx: number,
  ) {}

  isIn(serverIdx: number): boolean {
    return this.serverIdxArr.includes(serverIdx);
  }
}
