export { Bundle } from './Bundle';
export { type CodeFile, bundles } from './bundles';
export type { Files } from './Files';
