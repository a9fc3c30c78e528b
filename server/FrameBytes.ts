/** Bytes requested from the system at once: requesting memory for each frame takes longer than filling it. */
const CHUNK = 2048;
/** Longer frames get memory of their own, so that a chunk still has room for others. */
const LONG = CHUNK / 8;

/**
 * Memory for the frames of one session, one behind the other. A session keeps its frames for long and drops the oldest
 * first. In chunks shared with other sessions, a single kept frame would hold memory that nobody needs any more.
 */
export class FrameBytes {
  private chunk = new ArrayBuffer(0);
  private used = 0;

  take(size: number): Buffer {
    if (size > LONG) return Buffer.allocUnsafeSlow(size);
    if (this.used + size > this.chunk.byteLength) [this.chunk, this.used] = [new ArrayBuffer(CHUNK), 0];
    const bytes = Buffer.from(this.chunk, this.used, size);
    this.used += size;
    return bytes;
  }
}
