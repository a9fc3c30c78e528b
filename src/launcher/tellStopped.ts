import { dropFirstPicture } from './firstPicture';
import { page } from './page';

const hasGraphics = (): boolean => document.createElement('canvas').getContext('webgl2') !== null;

/** The game could not even begin: the page itself says why, and offers to try again. */
export function tellStopped(error: unknown): never {
  dropFirstPicture();
  page.tellStopped?.(hasGraphics() ? 'files' : 'graphics');
  throw error;
}
