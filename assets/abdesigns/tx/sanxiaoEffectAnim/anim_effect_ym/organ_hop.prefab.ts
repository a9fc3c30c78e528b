import { boardEffect } from '../../../../kit/fight';

/** Something jumps off, or is thrown. */
export default boardEffect({
  tones: ['#DDA76C', '#F4E2C4', '#FFFFFF'],
  bits: 'puff',
  count: 6,
  scale: 0.8,
  motion: 'smoke',
});
