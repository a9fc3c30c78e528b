import type { MsgPackHead } from './MsgPackHead';
import { MsgPackHeadByteInfo } from './MsgPackHeadByteInfo';

/** The header stores a frame's length in 16 bits. */
const LONGEST_FRAME = 0xffff;

/** Joins header and body into one frame. The server makes thousands per second and brings a faster `allocate`. */
export function joinFrame(
  head: MsgPackHead,
  body: Uint8Array | null,
  allocate = (size: number): Uint8Array => new Uint8Array(size),
): Uint8Array {
  const headSize = MsgPackHeadByteInfo.get_sum_size();
  const size = headSize + (body?.length ?? 0);
  if (size > LONGEST_FRAME) throw new Error(`message ${head._msgId} is too long for a frame: ${size} bytes`);
  head._pack_size = size;
  const frame = allocate(size);
  head.encode_head(frame);
  if (body) frame.set(body, headSize);
  return frame;
}
