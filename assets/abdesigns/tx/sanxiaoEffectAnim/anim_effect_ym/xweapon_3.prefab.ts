import { boardEffect } from '../../../../kit/fight';

export default boardEffect({ tones: ['#8C86A0', '#E4ECF8', '#FFFFFF'], count: 8 });
