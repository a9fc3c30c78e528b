import { boardEffect } from '../../../../kit/fight';

/** Heroes are covered with ink. */
export default boardEffect({
  tones: ['#1F1238', '#3A2560', '#7C5CB0'],
  bits: 'drop',
  count: 8,
  motion: 'smoke',
});
