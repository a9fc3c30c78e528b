import { existsSync, readdirSync } from 'node:fs';
import { basename, dirname, join } from 'node:path';

/**
 * The kinds of sources, by the ending of the source file: the class of the asset, and the ending under which the game's
 * code knows it.
 */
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

/**
 * Kinds whose sources export any number of assets by name. The assets' paths contain the source's folder, but not the
 * name of its file.
 */
const SHEETS: readonly Kind[] = ['art', 'skel', 'sound'];

/** A TypeScript file that defines an asset, or several assets of a folder. */
export class Source {
  readonly folder: string;
  readonly name: string;
  readonly kind: Kind;

  /** `file` begins with "assets/"; `root` is the folder that contains "assets". */
  constructor(
    readonly file: string,
    readonly root = '.',
  ) {
    const [, name, kind] = SOURCE.exec(basename(file))!;
    this.folder = dirname(file);
    this.name = name!;
    this.kind = kind as Kind;
  }

  /** The path of the file on disk. */
  get place(): string {
    return join(this.root, this.file);
  }

  get isSheet(): boolean {
    return SHEETS.includes(this.kind);
  }

  /** The beginning of its assets' paths: the folder for a sheet, otherwise the complete path of the asset. */
  get path(): string {
    return this.isSheet ? this.folder : `${this.folder}/${this.name}`;
  }

  /** The class of its assets and their ending in the path tree; null for pictures. */
  get asset(): readonly [type: string, ending: string] | null {
    return KINDS[this.kind];
  }
}

const SOURCE = new RegExp(`^(.+)\\.(${Object.keys(KINDS).join('|')})\\.ts$`);

const FOLDERS = ['assets/abdesigns', 'assets/resources'];

/** All sources in the folders that contain assets, always in the same order. */
export function findSources(root = '.'): Source[] {
  const files = FOLDERS.filter((folder) => existsSync(join(root, folder))).flatMap((folder) =>
    readdirSync(join(root, folder), { recursive: true, encoding: 'utf8' }).map((file) => `${folder}/${file}`),
  );
  return files
    .filter((file) => SOURCE.test(basename(file)))
    .sort()
    .map((file) => new Source(file, root));
}
