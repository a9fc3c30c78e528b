/** The row of the single parameters that says what a board costs. */
export const TOOLS = 115;
