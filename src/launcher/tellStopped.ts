import { dropFirstPicture } from './firstPicture';
import { page } from './page';

const hasGraphics = (): boolean => document.createElement('canvas').getContext('webgl2') !== null;

/** Called when the game could not begin: lets the page say why and offer another try. */
export function tellStopped(error: unknown): never {
  dropFirstPicture();
  page.tellStopped?.(hasGraphics() ? 'files' : 'graphics');
  throw error;
}
