/** Up to so many tickets in all, each costs so much; the last price holds for ever. */
export type PriceLadder = readonly (readonly [upTo: number, price: number])[];

/** What the next tickets cost somebody who has bought some before. */
export function ticketsCost(ladder: PriceLadder, bought: number, count: number): number {
  let [sum, left, from] = [0, count, bought];
  for (const [upTo, price] of ladder.slice(0, -1)) {
    const here = Math.max(0, Math.min(left, upTo - from));
    sum += here * price;
    left -= here;
    from += here;
  }
  return sum + left * (ladder.at(-1)?.[1] ?? 0);
}

/** How many of them the money pays for, never past the end of the ladder. */
export function mostTickets(ladder: PriceLadder, bought: number, money: number): number {
  let [count, left, from] = [0, money, bought];
  for (const [upTo, price] of ladder) {
    if (upTo <= from) continue;
    const all = upTo - from;
    const paid = price > 0 ? Math.min(all, Math.floor(left / price)) : all;
    count += paid;
    if (paid < all) break;
    left -= paid * price;
    from = upTo;
  }
  return count;
}
