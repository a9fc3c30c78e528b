/**
 * The source of built files, which also turns drawings into pictures: the browser, a disk, or a test. An address is
 * complete, or relative to the folder of all built files. All methods reject when there is no such file.
 */
export interface Files {
  /** The address of the folder of all built files, if there is one. */
  base?: string;
  text(address: string): Promise<string>;
  bytes(address: string): Promise<Uint8Array>;
  /** Loads an image as the screen shows it. The size is in pixels of the file, or in the units of a drawing. */
  image(address: string): Promise<LoadedImage>;
}

export interface LoadedImage {
  /** One image, or a list of images that lie one below the other. Null without a screen. */
  readonly source: unknown;
  readonly width: number;
  readonly height: number;
}
