import { boardEffect } from '../../../../../kit/fight';

/** A piece dies. */
export default boardEffect({
  tones: ['#4A1C80', '#8C6AB8', '#D9C4F0'],
  bits: 'puff',
  count: 6,
  motion: 'smoke',
});
