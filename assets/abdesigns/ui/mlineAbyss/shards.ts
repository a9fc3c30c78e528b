/** Where the pieces of a broken egg fly from its middle: x, y and rotation in degrees. */
export const shards = [
  [-82, 4, 200],
  [-54, 46, -150],
  [0, 60, 170],
  [54, 44, -210],
  [84, 0, 160],
  [12, -44, 260],
] as const;
