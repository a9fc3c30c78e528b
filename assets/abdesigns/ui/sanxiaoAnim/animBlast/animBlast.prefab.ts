import { boardEffect } from '../../../../kit/fight';

/** A piece bursts. */
export default boardEffect({ tones: ['#F4694F', '#FFC93C', '#FFFFFF'], count: 10 });
