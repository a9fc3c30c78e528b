import { boardEffect } from '../../../../kit/fight';

export default boardEffect({ tones: ['#F2A533', '#FFDB6B', '#FFFFFF'], count: 8 });
