import type { Asset, EquipRow } from '../../../base/tables';

/**
 * How many worn pieces can be used up together with the unused ones: at most as many as new pieces come out,
 * so that each hero who gives a piece gets a better one.
 */
export function usableWorn(free: number, worn: number, needed: number): number {
  let used = 0;
  while (used < worn && Math.floor((free + used + 1) / needed) > used) used++;
  return used;
}

/**
 * What the forge makes when it makes everything from unused pieces: the simplest first, until the money is
 * spent. New pieces can be used up for better ones.
 */
export function allAtOnce(
  sources: readonly EquipRow[],
  piecesOf: (id: number) => number,
  moneyOf: (cost: Asset) => number,
): { source: EquipRow; num: number }[] {
  const made = new Map<number, number>();
  const spent = new Map<string, number>();
  const plan = [];
  for (const source of sources.toSorted((a, b) => a.level - b.level)) {
    const [cost] = source.upgradeCost;
    const price = cost?.at(-1) ?? 0;
    const money = String(cost?.slice(0, -1));
    const paid = spent.get(money) ?? 0;
    const affordable = cost && price ? Math.floor((moneyOf(cost) - paid) / price) : Infinity;
    const pieces = piecesOf(source.id) + (made.get(source.id) ?? 0);
    const num = Math.min(Math.floor(pieces / source.upgradeNum), affordable);
    if (num < 1) continue;
    spent.set(money, paid + num * price);
    made.set(source.upgradeId, num);
    plan.push({ source, num });
  }
  return plan;
}
