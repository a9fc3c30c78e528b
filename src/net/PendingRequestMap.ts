import type { PendingRequest } from './PendingRequest';

/** Answered requests to remember: one that was sent twice may be answered again long after the first answer. */
const REMEMBERED_ANSWERS = 256;

/** The client index of frames that belong to no request. */
const NONE = -1;
/** Pushes with the id of the current request carry its client index as a negative number: they are no answers. */
const requestOf = (clientIdx: number): number => (clientIdx === NONE ? 0 : Math.abs(clientIdx));

/** The requests without a reply, by client index, in the order in which they were sent. */
export class PendingRequestMap {
  private readonly requests = new Map<number, PendingRequest>();
  /** The server indexes of frames for requests that are no longer waiting, by client index. */
  private readonly answered = new Map<number, number[]>();

  get size(): number {
    return this.requests.size;
  }

  set(clientIdx: number, request: PendingRequest): void {
    this.requests.set(clientIdx, request);
  }

  /** Whether a frame with these indexes has already arrived. */
  checkServerIdx(clientIdx: number, serverIdx: number): boolean {
    const index = requestOf(clientIdx);
    return (
      this.requests.get(index)?.isIn(serverIdx) ?? this.answered.get(index)?.includes(serverIdx) ?? false
    );
  }

  setServerIdx(clientIdx: number, serverIdx: number): void {
    const index = requestOf(clientIdx);
    (this.requests.get(index)?.serverIdxArr ?? this.answered.get(index))?.push(serverIdx);
  }

  getPackByTwoKey(msgId: number, clientIdx: number): PendingRequest | null {
    const request = this.requests.get(clientIdx);
    return request?.msgId === msgId ? request : null;
  }

  /** Removes a request that was answered or given up; false when there is none. */
  delPack(msgId: number, clientIdx: number): boolean {
    const request = this.getPackByTwoKey(msgId, clientIdx);
    if (!request) return false;
    this.requests.delete(clientIdx);
    this.answered.set(clientIdx, request.serverIdxArr);
    if (this.answered.size > REMEMBERED_ANSWERS) this.answered.delete(this.answered.keys().next().value!);
    return true;
  }

  clear(): void {
    this.requests.clear();
  }

  entries(): IterableIterator<[number, PendingRequest]> {
    return this.requests.entries();
  }
}
