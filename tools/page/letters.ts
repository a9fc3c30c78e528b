import { readFileSync } from 'node:fs';
import { type BundleIndex, INDEX_FILE } from '../../src/engine/bundles/BundleData';

const FIRST_BUNDLES = ['assets/resources', 'assets/abdesigns/ui/login'];
const LAUNCH_BUNDLES = [...FIRST_BUNDLES, 'assets/abdesigns/ui/announcement'];

/** The letters of the first screens: of their prefabs, and of the texts that code writes there. */
export const firstLetters = (texts: string): string => charactersOf(textsIn(FIRST_BUNDLES) + texts);

/** All that can be read before the game has loaded. */
export const launchLetters = (code: string): string => charactersOf(textsIn(LAUNCH_BUNDLES) + code);

/** Each once, in order. */
export const charactersOf = (text: string): string => [...new Set(text)].sort().join('');

/** What bundles say is Chinese; the letters are those of their keys and paths. */
function textsIn(roots: readonly string[]): string {
  const index = JSON.parse(readFileSync(`build/${INDEX_FILE}`, 'utf8')) as BundleIndex;
  const files = roots.filter((root) => index[root]).map((root) => `build/${index[root]}`);
  return files.map((file) => readFileSync(file, 'utf8').replace(/[a-z]/gi, '')).join('');
}
