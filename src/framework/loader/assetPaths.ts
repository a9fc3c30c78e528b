import { PathAutoGen } from '../PathAutoGen';

const { abdesigns } = PathAutoGen.assets;
type Root = typeof abdesigns;

/** What a folder of the tree looks like while it has no sources. */
interface Folder {
  readonly head: string;
}

type FolderAt<Path extends string, Node = Root> = Path extends `${infer Name}/${infer Rest}`
  ? Name extends keyof Node
    ? FolderAt<Rest, Node[Name]>
    : Folder
  : Path extends keyof Node
    ? Node[Path]
    : Folder;

/** Any text may stand in a slot. */
type Filled<Text extends string> = Text extends `${infer Before}{0}${infer After}`
  ? `${Before}${string}${Filled<After>}`
  : Text extends `${infer Before}%${'d' | 's'}${infer After}`
    ? `${Before}${string}${Filled<After>}`
    : Text;

type SourcesOf<File extends string, Node = Root> = File extends `${infer Name}/${infer Rest}`
  ? Name extends keyof Node
    ? SourcesOf<Rest, Node[Name]>
    : never
  : File extends `${infer Name}.${infer Ending}`
    ? Extract<keyof Node, `${Filled<Name>}_${Ending}`>
    : never;

type WithSource<File extends string> = [SourcesOf<File>] extends [never]
  ? File & { readonly 'no source gives': File }
  : File;

/** A folder below "assets/abdesigns". */
export function folder<Path extends string>(path: Path): FolderAt<Path> {
  let node: unknown = abdesigns;
  for (const name of path.split('/')) node = (node as Record<string, unknown> | undefined)?.[name];
  return (node ?? { head: `${abdesigns.head}/${path}` }) as FolderAt<Path>;
}

/**
 * The path of an asset below "assets/abdesigns", from its file; in its name may be slots for `format` or `formats`.
 * Without a source it does not compile.
 */
export const asset = <File extends string>(file: File & WithSource<File>): string => later(file);

/** As `asset`, for one whose source is still to come. `npx tsx tools/assets/missing.ts` lists them. */
export function later(file: string): string {
  const path = `${abdesigns.head}/${file.replace(/\.\w+$/, '')}`;
  return /\.(png|jpg)$/.test(file) ? `${path}/spriteFrame` : path;
}

/** Whether there is a prefab at that path: those that `later` names may be still to come. */
export function hasPrefab(path: string): boolean {
  const names = path.split('/');
  const prefab = `${names.pop()}_prefab`;
  let node: unknown = PathAutoGen;
  for (const name of names) node = (node as Record<string, unknown> | undefined)?.[name];
  return typeof (node as Record<string, unknown> | undefined)?.[prefab] === 'string';
}
