/** So many are asked of the system at once: to ask for each frame takes longer than to fill it. */
const CHUNK = 2048;
/** Longer frames lie by themselves, or little would be left for the others. */
const LONG = CHUNK / 8;

/**
 * Bytes for the frames of one session, one behind the other. It keeps them for long and lets go of the oldest first: among
 * those of others each would hold much that nobody needs any more.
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
