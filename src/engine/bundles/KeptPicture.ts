/** On its way to the browser's store. */
export interface KeptPicture {
  /** A full address. */
  readonly name: string;
  /** From top to bottom. */
  readonly bands: readonly ImageBitmap[];
  /** In units of the drawing. */
  readonly width: number;
  readonly height: number;
}

/** "Clear downloads" empties it with all others. */
export const STORE = 'pictures';
/** Holds both sizes, as the answer of a server would. */
export const SIZE = 'x-size';
