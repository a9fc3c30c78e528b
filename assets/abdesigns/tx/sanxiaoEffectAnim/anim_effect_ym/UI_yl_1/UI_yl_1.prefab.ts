import { boardEffect } from '../../../../../kit/fight';

/** The tower removes its mark from a piece. */
export default boardEffect({
  tones: ['#3C8DC9', '#BFF2FF', '#FFFFFF'],
  bits: 'shard',
  count: 8,
  scale: 0.9,
  motion: 'smoke',
});
