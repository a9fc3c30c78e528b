import type { Picture } from '../../assets/art';

/** The result of a source. */
export interface Made {
  /** The asset's data for its bundle; a sheet of pictures has none. */
  data?: unknown;
  /** Pictures by name: for a sheet, those of its folder; otherwise parts of the asset, with paths below its own. */
  pictures?: Readonly<Record<string, Picture>>;
  /** Definitions to which the pictures refer, by id. */
  definitions?: Readonly<Record<string, string>>;
}

/**
 * Converts the export of a source to what the game loads from that path. Throws an error that describes the problem if
 * the source is wrong.
 */
export type Reader = (exported: never, path: string) => Made;
