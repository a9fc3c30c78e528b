export { Bundle } from './Bundle';
export { type CodeFile, bundles } from './bundles';
export type { Failed } from './failures';
export type { Files, LoadedImage } from './Files';
export { type Maker, makers, revive, SOUND_SCHEME } from './makers';
