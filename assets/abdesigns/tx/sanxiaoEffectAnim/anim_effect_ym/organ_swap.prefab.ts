import { boardEffect } from '../../../../kit/fight';

/** A hero turns into another one. */
export default boardEffect({
  tones: ['#38B494', '#9AF0D2', '#F4FFFA'],
  bits: 'streak',
  count: 9,
  motion: 'whirl',
});
