/** The functions and types that prefab sources are written with. */
export type { Fields, Given, Value } from './fields';
export { type AnyHandle, Handle } from './Handle';
export { node } from './node';
export { asset, call, clip, color, font, frame, material, point, prefab, sound } from './values';
