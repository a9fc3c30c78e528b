/** What the chicken finds on a field of the chicken run. */
export enum Field {
  start = 0,
  thing = 1,
  badges = 2,
  /** Raises the level of another field, which then gives more. */
  raise = 3,
  cards = 4,
  dice = 5,
}

/** The effect of a card, by its number. It applies to the next roll. */
export enum Card {
  doubleAhead = 1,
  backOnEven = 2,
  oneMore = 3,
  doubleBadges = 4,
  /** Applies at once, not to the next roll. */
  dice = 5,
  backOnOdd = 49,
}
