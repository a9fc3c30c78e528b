import { boardEffect } from '../../../../kit/fight';

/** Pieces have merged into one of quality 5. */
export default boardEffect({ tones: ['#F29C22', '#FFDC74', '#FFFFFF'], count: 12, scale: 1.33 });
