/**
 * Prices of tickets: `price` is valid up to the ticket number `upTo`. Beyond the end of the list the last price
 * stays.
 */
export type PriceLadder = readonly (readonly [upTo: number, price: number])[];

/** Price of `count` tickets for a player who has already bought some. */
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

/** Number of tickets that the player can pay for, at most up to the end of the list. */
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
