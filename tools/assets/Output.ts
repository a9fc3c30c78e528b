import { existsSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { dropLeftovers } from '../files/dropLeftovers';
import { replaceFile } from '../files/replaceFile';
import { hash, Stamps } from './Stamps';

const TOOLS = 'tools/assets';
const BUNDLES = 'assets/bundles';

/** The folder that the game loads from. */
export class Output {
  /** What is kept from one build to the next. Another version of these tools begins anew. */
  readonly cache = `cache/assets-${toolsStamp()}`;

  constructor(readonly root: string) {}

  /** Writes a file named by its contents, which browsers may keep for good, and gives its address. */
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

  /** Removes what no bundle has had for a while. */
  keepOnly(files: ReadonlySet<string>): void {
    const names = new Set([...files].map((file) => file.slice(BUNDLES.length + 1)));
    dropLeftovers(join(this.root, BUNDLES), names, join(this.root, 'cache/leftBundles.json'));
  }

  /** Removes what other versions of these tools have kept. */
  dropOldCaches(): void {
    for (const name of readdirSync(join(this.root, 'cache')))
      if (name.startsWith('assets-') && `cache/${name}` !== this.cache)
        rmSync(join(this.root, 'cache', name), { recursive: true });
  }

  /** Files that others put below an asset folder, as they are. */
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
