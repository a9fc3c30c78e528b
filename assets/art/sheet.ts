import type { Picture } from './Picture';

/** Pictures by the names that the game asks for. */
export type Sheet = Readonly<Record<string, Picture>>;

/** The pictures of a folder. `"name.jpg"` keeps an ending that the game's code writes; "png" is understood. */
export const sheet = (pictures: Sheet): Sheet => pictures;

/** One picture for each id, named by a pattern as the game's code fills it: `each('cm_di_{0}', ids, draw)`. */
export function each<T extends string | number>(
  pattern: string,
  ids: readonly T[],
  draw: (id: T, index: number) => Picture,
): Sheet {
  return Object.fromEntries(ids.map((id, i) => [pattern.replaceAll('{0}', String(id)), draw(id, i)]));
}
