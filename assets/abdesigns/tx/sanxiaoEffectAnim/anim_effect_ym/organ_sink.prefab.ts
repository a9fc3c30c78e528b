import { boardEffect } from '../../../../kit/fight';

/** Heroes grow weaker. */
export default boardEffect({
  tones: ['#6A2FB0', '#B98AF0', '#F1E2FF'],
  bits: 'drop',
  count: 6,
  soft: true,
  motion: 'sink',
});
