import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { type BundleIndex, INDEX_FILE } from '../../src/engine/bundles/BundleData';

const FIRST_BUNDLES = ['assets/resources', 'assets/abdesigns/ui/login'];
const LAUNCH_BUNDLES = [...FIRST_BUNDLES, 'assets/abdesigns/ui/announcement'];
/** Folders with texts. All code is in English, so characters beyond ASCII belong to texts. */
const SOURCES = ['assets', 'content', 'server', 'src'];

/** The characters of the first screens: those in their prefabs, and those in texts that the code sets there. */
export const firstLetters = (texts: string): string => charactersOf(textsIn(FIRST_BUNDLES) + texts);

/** All characters that can appear before the game has loaded. */
export const launchLetters = (code: string): string => charactersOf(textsIn(LAUNCH_BUNDLES) + code);

/** The characters of all texts in the game, including those of the server and the names of inhabitants. */
export const gameLetters = (): string => charactersOf(SOURCES.flatMap(lettersBelow).join(''));

/** Each character once, sorted. */
export const charactersOf = (text: string): string => [...new Set(text)].sort().join('');

/**
 * The texts in bundles. Latin letters are removed, because they come only from keys and paths; the texts are Chinese.
 */
function textsIn(roots: readonly string[]): string {
  const index = JSON.parse(readFileSync(`build/${INDEX_FILE}`, 'utf8')) as BundleIndex;
  const files = roots.filter((root) => index[root]).map((root) => `build/${index[root]}`);
  return files.map((file) => readFileSync(file, 'utf8').replace(/[a-z]/gi, '')).join('');
}

function lettersBelow(folder: string): string[] {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' });
  return files
    .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
    .flatMap((file) => readFileSync(join(folder, file), 'utf8').match(/\P{ASCII}/gu) ?? []);
}
