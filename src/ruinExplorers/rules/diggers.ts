/** The row of the single parameters that says what a board costs. */
export const TOOLS = 115;

/** How many boxes a piece digs out when it leaves the board: the better it is, the more. */
export const boxesOf = (piece: number): number => Math.max(1, (piece % 10) - 1);

export const familyOf = (piece: number): number => Math.floor(piece / 1000);

/** By digger, what all these pieces have dug out. Others dig for nothing. */
export const boxesBy = (diggers: readonly number[], pieces: readonly number[]): number[] =>
  diggers.map((family) =>
    pieces.reduce((sum, piece) => sum + (familyOf(piece) === family ? boxesOf(piece) : 0), 0),
  );
