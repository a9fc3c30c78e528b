import { boardEffect } from '../../../../kit/fight';

/** Everything around an organ is blown away. */
export default boardEffect({
  tones: ['#E23A2A', '#FF9430', '#FFF3A8'],
  bits: 'streak',
  count: 12,
  scale: 2.2,
});
