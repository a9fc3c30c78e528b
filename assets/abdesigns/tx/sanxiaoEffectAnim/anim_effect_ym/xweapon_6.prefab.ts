import { boardEffect } from '../../../../kit/fight';

export default boardEffect({ tones: ['#5AA9E6', '#D6F3FF', '#FFFFFF'], count: 8 });
