/** Where each bundle's document lies, by the bundle's root folder. "" stands for a bundle without assets. */
export type BundleIndex = Readonly<Record<string, string>>;

/** Where the index lies, from the folder of all built files on. */
export const INDEX_FILE = 'assets/bundles/index.json';

/** A bundle as its build writes it. Paths start below the bundle's root and have no ending. */
export interface BundleData {
  /** By the registered name of their class, then by path. */
  readonly assets: Readonly<Record<string, Readonly<Record<string, unknown>>>>;
  readonly pictures: Readonly<Record<string, PictureData>>;
  readonly pages: readonly PageData[];
  /** Files that lie beside the bundles as they are, with their endings. */
  readonly files: readonly string[];
}

/** A page of pictures: an SVG file and its size in design units. */
export type PageData = readonly [file: string, width: number, height: number];

/** The number of its page and the place on it, without the air around it. */
export type PictureData = readonly [
  page: number,
  x: number,
  y: number,
  width: number,
  height: number,
  slice?: SidesData | 0,
  air?: SidesData,
];

export type SidesData = readonly [left: number, right: number, top: number, bottom: number];
