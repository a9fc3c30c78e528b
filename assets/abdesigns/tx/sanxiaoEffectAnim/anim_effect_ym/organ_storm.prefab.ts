import { boardEffect } from '../../../../kit/fight';

/** A storm sweeps over the whole board. */
export default boardEffect({
  tones: ['#38B494', '#9AF0D2', '#F4FFFA'],
  bits: 'streak',
  count: 12,
  scale: 5,
  soft: true,
  motion: 'whirl',
});
