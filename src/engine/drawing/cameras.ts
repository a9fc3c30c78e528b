import type { Camera } from './Camera';

/** Those that draw on the screen now, in the order in which they draw. */
export const cameras: Camera[] = [];

/** Those that draw into textures now. */
export const textureCameras: Camera[] = [];
