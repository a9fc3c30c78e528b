import type { MsgPackHead } from './MsgPackHead';
import { MsgPackHeadByteInfo } from './MsgPackHeadByteInfo';

/** The header counts a frame's length in 16 bits. */
const LONGEST_FRAME = 0xffff;

/** Joins header and body to one frame. */
export function joinFrame(head: MsgPackHead, body: Uint8Array | null): Uint8Array {
  const headSize = MsgPackHeadByteInfo.get_sum_size();
  const size = headSize + (body?.length ?? 0);
  if (size > LONGEST_FRAME) throw new Error(`message ${head._msgId} is too long for a frame: ${size} bytes`);
  head._pack_size = size;
  const frame = new Uint8Array(size);
  frame.set(head.encode_head());
  if (body) frame.set(body, headSize);
  return frame;
}
