import { existsSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { dropLeftovers } from '../files/dropLeftovers';
import { replaceFile } from '../files/replaceFile';
import { hash, Stamps } from './Stamps';

const TOOLS = 'tools/assets';
const BUNDLES = 'assets/bundles';

/** The folder with the built assets, from which the game loads. */
export class Output {
  /**
   * The folder for intermediate results. Its name changes with the version of these tools, so that a new version starts
   * afresh.
   */
  readonly cache = `cache/assets-${toolsStamp()}`;

  constructor(readonly root: string) {}

  /**
   * Writes a file whose name contains a hash of its content, so that browsers can cache it for ever. Returns its path.
   */
  add(name: string, ending: string, content: string): string {
    const file = `${BUNDLES}/${name}.${hash(content)}.${ending}`;
    if (!this.has(file)) this.write(file, content);
    return file;
  }

  write(file: string, content: string): void {
    replaceFile(join(this.root, file), content);
  }

  has(file: string): boolean {
    return existsSync(join(this.root, file));
  }

  read(file: string): string | null {
    return this.has(file) ? readFileSync(join(this.root, file), 'utf8') : null;
  }

  remove(file: string): void {
    rmSync(join(this.root, file), { force: true });
  }

  /** Removes files that no bundle has used for a while. */
  keepOnly(files: ReadonlySet<string>): void {
    const names = new Set([...files].map((file) => file.slice(BUNDLES.length + 1)));
    dropLeftovers(join(this.root, BUNDLES), names, join(this.root, 'cache/leftBundles.json'));
  }

  /** Removes the intermediate results of other versions of these tools. */
  dropOldCaches(): void {
    for (const name of readdirSync(join(this.root, 'cache')))
      if (name.startsWith('assets-') && `cache/${name}` !== this.cache)
        rmSync(join(this.root, 'cache', name), { recursive: true });
  }

  /** Files that other tools have put below an asset folder and that are used unchanged. */
  looseFiles(folder: string): string[] {
    const place = join(this.root, folder);
    if (!existsSync(place)) return [];
    const entries = readdirSync(place, { recursive: true, encoding: 'utf8' });
    return entries.filter((entry) => /\.\w+$/.test(entry)).sort();
  }
}

function toolsStamp(): string {
  const files = readdirSync(TOOLS, { recursive: true, encoding: 'utf8' });
  const code = files.filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts')).sort();
  return new Stamps().of(code.map((file) => join(TOOLS, file)));
}
