/*
 * A maze is crossed row by row from its gate below. The number of a tile is its row times 100 and its column; columns count
 * half tiles, so that the rows interleave.
 */

const ROW = 100;

export const rowOf = (tile: number): number => Math.floor(tile / ROW);

/** Where a tile leads, whether there are such tiles or not. */
export const nextTiles = (tile: number): [left: number, right: number] => [tile + ROW - 1, tile + ROW + 1];
