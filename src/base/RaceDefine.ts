/** What the chicken finds on a field of its race. */
export enum Field {
  start = 0,
  thing = 1,
  badges = 2,
  /** Another field gives more from now on. */
  raise = 3,
  cards = 4,
  dice = 5,
}

/** What a card does, by its number. It holds for the next roll. */
export enum Card {
  doubleAhead = 1,
  backOnEven = 2,
  oneMore = 3,
  doubleBadges = 4,
  /** At once. */
  dice = 5,
  backOnOdd = 49,
}
