import type { Picture } from '../../assets/art';

/** What a source became. */
export interface Made {
  /** The asset as its bundle will hold it; a sheet of pictures has none. */
  data?: unknown;
  /** By name: of a sheet, those of its folder; else parts of the asset, which stand below its path. */
  pictures?: Readonly<Record<string, Picture>>;
  /** What the pictures refer to, by id. */
  definitions?: Readonly<Record<string, string>>;
}

/** Turns what a source exports into what the game loads from that path. Throws with what is wrong. */
export type Reader = (exported: never, path: string) => Made;
