import { boardEffect } from '../../../../kit/fight';

export default boardEffect({ tones: ['#E5A545', '#FFF3C8', '#FFFFFF'], count: 12, scale: 1.25 });
