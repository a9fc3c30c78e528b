/** A picture on its way to the browser's store. */
export interface KeptPicture {
  /** The full address of the picture. */
  readonly name: string;
  /** The parts of the picture from top to bottom. */
  readonly bands: readonly ImageBitmap[];
  /** The size in units of the drawing. */
  readonly width: number;
  readonly height: number;
}

/** The name of the browser's store. The player's "clear downloads" empties it together with all others. */
export const STORE = 'pictures';
/** The header that holds width and height, since pictures are stored like answers of a server. */
export const SIZE = 'x-size';
