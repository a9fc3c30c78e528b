/** Frames per second, in the form that agents expect */
export const HIGH_FRAME_RATE = '60';
export const LOW_FRAME_RATE = '30';
export const LONG_LOW_FRAME_RATE = '24';
