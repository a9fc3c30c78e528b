import { existsSync, readdirSync } from 'node:fs';
import { basename, dirname, join } from 'node:path';

/** What a source file becomes, by its ending: the class of the asset and the ending that the game's code knows. */
const KINDS = {
  art: null, // a sheet makes many pictures
  prefab: ['Prefab', 'prefab'],
  anim: ['AnimationClip', 'anim'],
  skel: ['SkeletonData', 'skel'],
  sound: ['AudioClip', 'mp3'],
  fnt: ['Font', 'fnt'],
  mtl: ['Material', 'mtl'],
  effect: ['ShaderEffect', 'effect'],
  txt: ['TextAsset', 'txt'],
  json: ['JsonAsset', 'json'],
} as const;

export type Kind = keyof typeof KINDS;

/** Kinds whose sources export things of their folder by name: any number of them, whatever the file is called. */
const SHEETS: readonly Kind[] = ['art', 'skel', 'sound'];

/** One typed source file of an asset, or of a folder's pictures. */
export class Source {
  readonly folder: string;
  readonly name: string;
  readonly kind: Kind;

  /** `file` begins with "assets/"; `root` is the folder that holds "assets". */
  constructor(
    readonly file: string,
    readonly root = '.',
  ) {
    const [, name, kind] = SOURCE.exec(basename(file))!;
    this.folder = dirname(file);
    this.name = name!;
    this.kind = kind as Kind;
  }

  /** Where the file lies. */
  get place(): string {
    return join(this.root, this.file);
  }

  get isSheet(): boolean {
    return SHEETS.includes(this.kind);
  }

  /** What the game asks for begins with it: the folder of a sheet, else the whole path of the asset. */
  get path(): string {
    return this.isSheet ? this.folder : `${this.folder}/${this.name}`;
  }

  /** The class of its assets, and the ending of their members in the path tree. */
  get asset(): readonly [type: string, ending: string] | null {
    return KINDS[this.kind];
  }
}

const SOURCE = new RegExp(`^(.+)\\.(${Object.keys(KINDS).join('|')})\\.ts$`);

const FOLDERS = ['assets/abdesigns', 'assets/resources'];

/** All sources below the folders that asset paths name, in a fixed order. */
export function findSources(root = '.'): Source[] {
  const files = FOLDERS.filter((folder) => existsSync(join(root, folder))).flatMap((folder) =>
    readdirSync(join(root, folder), { recursive: true, encoding: 'utf8' }).map((file) => `${folder}/${file}`),
  );
  return files
    .filter((file) => SOURCE.test(basename(file)))
    .sort()
    .map((file) => new Source(file, root));
}
