import { boardEffect } from '../../../../kit/fight';

/** Pieces have merged into one of quality 2. */
export default boardEffect({ tones: ['#4DB85A', '#9BEB78', '#F4FFE0'], count: 7, scale: 0.97 });
