import type { Picture } from './Picture';

/** Pictures by the names that the game loads them by. */
export type Sheet = Readonly<Record<string, Picture>>;

/**
 * The pictures of a folder by name. Names without an ending are PNG files for the game; `"name.jpg"` keeps an
 * ending that the game's code uses.
 */
export const sheet = (pictures: Sheet): Sheet => pictures;

/** Draws one picture for each id. The names follow a pattern as in the game's code: `each('cm_di_{0}', ids, draw)`. */
export function each<T extends string | number>(
  pattern: string,
  ids: readonly T[],
  draw: (id: T, index: number) => Picture,
): Sheet {
  return Object.fromEntries(ids.map((id, i) => [pattern.replaceAll('{0}', String(id)), draw(id, i)]));
}
