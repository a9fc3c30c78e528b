import { boardEffect } from '../../../../kit/fight';

/** Heroes are called into the fight. */
export default boardEffect({ tones: ['#3C8FE6', '#8CE4FF', '#FFFFFF'], count: 10 });
