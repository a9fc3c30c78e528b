/** The first and last place of a range, or a single place. */
type Places = readonly number[];

/** The row for a place in a ranking: `rowAt(rewards, 7, ({ rank }) => rank)`. */
export const rowAt = <Row>(
  rows: readonly Row[],
  place: number,
  placesOf: (row: Row) => Places,
): Row | undefined =>
  rows.find((row) => {
    const [first = 0, last = first] = placesOf(row);
    return first <= place && place <= last;
  });
