import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { hash, Stamps } from './Stamps';

/** Ends the names of files that are being written, perhaps by another build. */
const DRAFT = '.new';

/** The folder that the game loads from. */
export class Output {
  /** What is kept from one build to the next. Another version of these tools begins anew. */
  readonly cache = `cache/assets-${toolsStamp()}`;

  constructor(readonly root: string) {}

  /** Writes a file named by its contents, which browsers may keep for good, and gives its address. */
  add(name: string, ending: string, content: string): string {
    const file = `assets/bundles/${name}.${hash(content)}.${ending}`;
    if (!this.has(file)) this.write(file, content);
    return file;
  }

  /** Replaces a file at once, so that nobody ever reads half of it; leaves it alone when nothing changed. */
  write(file: string, content: string): void {
    const place = join(this.root, file);
    if (this.read(file) === content) return;
    mkdirSync(dirname(place), { recursive: true });
    const draft = `${place}.${process.pid}${DRAFT}`;
    writeFileSync(draft, content);
    renameSync(draft, place);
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

  /** Removes what no bundle has any more. */
  keepOnly(files: ReadonlySet<string>): void {
    for (const name of readdirSync(join(this.root, 'assets/bundles')))
      if (!files.has(`assets/bundles/${name}`) && !name.endsWith(DRAFT))
        rmSync(join(this.root, 'assets/bundles', name));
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
  const files = readdirSync(import.meta.dirname, { recursive: true, encoding: 'utf8' });
  const code = files.filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts')).sort();
  return new Stamps().of(code.map((file) => join(import.meta.dirname, file)));
}
