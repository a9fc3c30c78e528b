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

/** The type of a path whose slots can hold any text. */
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
 * The path of an asset, from its file below "assets/abdesigns". The file's name may
 * contain slots for `format` or `formats`. A file without a source does not compile.
 */
export const asset = <File extends string>(file: File & WithSource<File>): string => later(file);

/** Like `asset`, for a file whose source does not exist yet. `npx tsx tools/assets/missing.ts` lists them. */
export function later(file: string): string {
  const path = `${abdesigns.head}/${file.replace(/\.\w+$/, '')}`;
  return /\.(png|jpg)$/.test(file) ? `${path}/spriteFrame` : path;
}

/** The path for the loader, from an address in a layout such as "db://assets/tx/star.prefab". */
export const pathOfPrefab = (address: string): string => address.slice('db://'.length, -'.prefab'.length);

/** Whether there is a prefab at this path. Those named with `later` may not exist yet. */
export function hasPrefab(path: string): boolean {
  const names = path.split('/');
  const prefab = `${names.pop()}_prefab`;
  let node: unknown = PathAutoGen;
  for (const name of names) node = (node as Record<string, unknown> | undefined)?.[name];
  return typeof (node as Record<string, unknown> | undefined)?.[prefab] === 'string';
}
