import { boardEffect } from '../../../../../kit/fight';

/** The tower takes its mark off a piece. */
export default boardEffect({
  tones: ['#3C8DC9', '#BFF2FF', '#FFFFFF'],
  bits: 'shard',
  count: 8,
  scale: 0.9,
  motion: 'smoke',
});
