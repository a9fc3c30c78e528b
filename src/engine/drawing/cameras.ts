import type { Camera } from './Camera';

/** The enabled cameras that draw on the screen, in drawing order. */
export const cameras: Camera[] = [];

/** The enabled cameras that draw into textures. */
export const textureCameras: Camera[] = [];
