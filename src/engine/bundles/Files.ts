/**
 * Where built files come from and what makes a picture of a drawing: the browser, a disk, or a test. An address is
 * full, or starts at the folder of all built files. All of these reject when there is no such file.
 */
export interface Files {
  /** The address of the folder of all built files, where there is one. */
  base?: string;
  text(address: string): Promise<string>;
  bytes(address: string): Promise<Uint8Array>;
  /** Any image, as the screen shows it; the size is in pixels of the file, or in units of a drawing. */
  image(address: string): Promise<LoadedImage>;
}

export interface LoadedImage {
  /** One image, or several that lie below each other. Nothing where there is no screen. */
  readonly source: unknown;
  readonly width: number;
  readonly height: number;
}
