/** The path of each bundle's document, by the bundle's root folder. "" stands for a bundle without assets. */
export type BundleIndex = Readonly<Record<string, string>>;

/** The path of the index below the folder of all built files. */
export const INDEX_FILE = 'assets/bundles/index.json';

/** A bundle as the build writes it. Paths are relative to the bundle's root and have no file ending. */
export interface BundleData {
  /** The data of assets, by the registered name of their class, then by path. */
  readonly assets: Readonly<Record<string, Readonly<Record<string, unknown>>>>;
  readonly pictures: Readonly<Record<string, PictureData>>;
  readonly pages: readonly PageData[];
  /** Files that lie unchanged beside the bundles, with their endings. */
  readonly files: readonly string[];
}

/** A page of pictures: an SVG file and its size in design units. */
export type PageData = readonly [file: string, width: number, height: number];

/** The number of the page and the area on it, without the air around the picture. */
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
