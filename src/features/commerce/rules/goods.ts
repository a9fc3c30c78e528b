import type { GoodsRow, TeHuiRow } from '../../../base/tables';

/** Of the next one: some things cost more each time. */
export const nextPrice = (
  price: number,
  priceChange: readonly (number | null)[] | undefined,
  bought: number,
): number => (priceChange?.length ? (priceChange[Math.min(priceChange.length - 1, bought)] ?? price) : price);

/** Whether so many more can be bought. */
export const hasLeft = ({ buyNum }: Pick<GoodsRow, 'buyNum'>, bought: number, more = 1): boolean =>
  typeof buyNum !== 'number' || bought + more <= buyNum;

/** Special offers are shown to those who have come far enough for them. */
export const isOfferedTo = (
  { roleLevel, pass }: TeHuiRow,
  player: { level: number; pass: number },
): boolean => roleLevel <= player.level && pass <= player.pass;
