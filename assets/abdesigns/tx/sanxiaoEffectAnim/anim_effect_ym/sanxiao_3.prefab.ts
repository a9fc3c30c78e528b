import { boardEffect } from '../../../../kit/fight';

/** Pieces have merged into one of quality 4. */
export default boardEffect({ tones: ['#A45FE0', '#DDA4FF', '#FFF0FF'], count: 9, scale: 1.21 });
