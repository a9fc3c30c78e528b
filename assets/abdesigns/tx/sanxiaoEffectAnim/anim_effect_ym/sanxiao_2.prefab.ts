import { boardEffect } from '../../../../kit/fight';

/** Pieces have merged into one of quality 3. */
export default boardEffect({ tones: ['#3D9FDC', '#86DBFF', '#FFFFFF'], count: 8, scale: 1.09 });
