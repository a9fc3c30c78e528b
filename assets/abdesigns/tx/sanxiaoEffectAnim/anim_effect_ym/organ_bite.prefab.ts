import { boardEffect } from '../../../../kit/fight';

/** A hero is eaten or chased away. */
export default boardEffect({ tones: ['#C22F5A', '#FF7F9E', '#FFF0F4'], bits: 'shard', count: 6, scale: 0.9 });
