import { boardEffect } from '../../../../kit/fight';

export default boardEffect({ tones: ['#E8509E', '#FFB6E6', '#FFFFFF'], count: 12, scale: 1.25 });
