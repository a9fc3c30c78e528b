import type { Camera } from './Camera';

/** Those that draw now, in the order in which they draw. */
export const cameras: Camera[] = [];
