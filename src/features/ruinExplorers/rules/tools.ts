/** Row of the general parameters that holds the price of a board. */
export const TOOLS = 115;
