import { MsgPackHeadByteInfo } from './wire/MsgPackHeadByteInfo';

const HEAD_SIZE = MsgPackHeadByteInfo.get_sum_size();

/** Splits a stream of bytes into frames, however the network has joined or divided them. */
export class FrameBuffer {
  private bytes: Uint8Array;
  private start = 0;
  private end = 0;

  constructor(capacity: number) {
    this.bytes = new Uint8Array(capacity);
  }

  get capacity(): number {
    return this.bytes.length;
  }

  /** True when the next header contains an impossible length: nothing after it can be read. */
  get isBroken(): boolean {
    return this.held >= HEAD_SIZE && this.nextSize < HEAD_SIZE;
  }

  append(bytes: Uint8Array): void {
    const rest = this.bytes.subarray(this.start, this.end);
    const size = rest.length + bytes.length;
    if (size > this.capacity) {
      this.bytes = new Uint8Array(size);
      this.bytes.set(rest);
    } else {
      this.bytes.copyWithin(0, this.start, this.end);
    }
    this.bytes.set(bytes, rest.length);
    this.start = 0;
    this.end = size;
  }

  /** A copy of the next complete frame, or null. */
  next(): Uint8Array | null {
    if (this.held < HEAD_SIZE || this.isBroken || this.nextSize > this.held) return null;
    const frame = this.bytes.slice(this.start, this.start + this.nextSize);
    this.start += frame.length;
    return frame;
  }

  clear(): void {
    this.start = 0;
    this.end = 0;
  }

  private get held(): number {
    return this.end - this.start;
  }

  /** The length of the next frame, with which its header starts. */
  private get nextSize(): number {
    return (this.bytes[this.start] << 8) | this.bytes[this.start + 1];
  }
}
