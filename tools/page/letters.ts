import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { type BundleIndex, INDEX_FILE } from '../../src/engine/bundles/BundleData';

const FIRST_BUNDLES = ['assets/resources', 'assets/abdesigns/ui/login'];
const LAUNCH_BUNDLES = [...FIRST_BUNDLES, 'assets/abdesigns/ui/announcement'];
/** Whoever writes them: programs are English, so what lies beyond ASCII is text. */
const SOURCES = ['assets', 'content', 'server', 'src'];

/** The letters of the first screens: of their prefabs, and of the texts that code writes there. */
export const firstLetters = (texts: string): string => charactersOf(textsIn(FIRST_BUNDLES) + texts);

/** All that can be read before the game has loaded. */
export const launchLetters = (code: string): string => charactersOf(textsIn(LAUNCH_BUNDLES) + code);

/** What all texts of the game are written with, those of the server and the names of its people, too. */
export const gameLetters = (): string => charactersOf(SOURCES.flatMap(lettersBelow).join(''));

/** Each once, in order. */
export const charactersOf = (text: string): string => [...new Set(text)].sort().join('');

/** What bundles say is Chinese; the letters are those of their keys and paths. */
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
