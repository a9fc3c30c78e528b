/*
 * The player crosses a maze row by row, beginning at the bottom. A tile's number is its row × 100 + its column.
 * Columns count half tiles, because neighbouring rows are shifted by half a tile.
 */

const ROW = 100;

export const rowOf = (tile: number): number => Math.floor(tile / ROW);

/** The two tiles of the next row that touch this one; they need not exist. */
export const nextTiles = (tile: number): [left: number, right: number] => [tile + ROW - 1, tile + ROW + 1];
