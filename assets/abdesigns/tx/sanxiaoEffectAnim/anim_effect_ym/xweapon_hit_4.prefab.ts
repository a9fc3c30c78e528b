import { boardEffect } from '../../../../kit/fight';

export default boardEffect({ tones: ['#4CC0A8', '#D8FFF0', '#FFFFFF'], count: 12, scale: 1.25 });
