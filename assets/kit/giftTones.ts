/** The colours of the kinds of gifts, from light to dark. */
export const giftTones = {
  /** Gifts at a special price. */
  sale: ['#FFE0A8', '#F4694F', '#7C1D2A'],
  privilege: ['#F0DCFF', '#9A70E2', '#43257E'],
  /** Gifts of the dice board. */
  chick: ['#F8F0A0', '#6BB24E', '#1F5230'],
  signIn: ['#DDF5FF', '#4A9CD8', '#174A86'],
} as const;
