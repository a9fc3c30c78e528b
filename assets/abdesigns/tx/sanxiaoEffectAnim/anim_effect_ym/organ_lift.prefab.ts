import { boardEffect } from '../../../../kit/fight';

/** Heroes grow stronger. */
export default boardEffect({
  tones: ['#F2A533', '#FFDB6B', '#FFFFFF'],
  bits: 'plus',
  count: 6,
  soft: true,
  motion: 'lift',
});
