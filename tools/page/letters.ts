import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { FIRST_BUNDLES, filesOf, firstPrefabs } from './firstPrefabs';

const LAUNCH_BUNDLES = [...FIRST_BUNDLES, 'assets/abdesigns/ui/announcement'];
/** Folders with texts. All code is in English, so characters beyond ASCII belong to texts. */
const SOURCES = ['assets', 'content', 'server', 'src'];

/** The characters of the first screens: those in their prefabs, and those in texts that the code sets there. */
export const firstLetters = (texts: string): string => charactersOf(chineseOf(firstPrefabs()) + texts);

/** All characters that can appear before the game has loaded. */
export const launchLetters = (code: string): string =>
  charactersOf(chineseOf(filesOf(LAUNCH_BUNDLES).join('')) + code);

/** The characters of all texts in the game, including those of the server and the names of inhabitants. */
export const gameLetters = (): string => charactersOf(SOURCES.flatMap(lettersBelow).join(''));

/** Each character once, sorted. */
export const charactersOf = (text: string): string => [...new Set(text)].sort().join('');

/** Latin letters are removed, because in bundles they come only from keys and paths; the texts are Chinese. */
const chineseOf = (data: string): string => data.replace(/[a-z]/gi, '');

function lettersBelow(folder: string): string[] {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' });
  return files
    .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
    .flatMap((file) => readFileSync(join(folder, file), 'utf8').match(/\P{ASCII}/gu) ?? []);
}
