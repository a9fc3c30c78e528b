import { pCardType } from '../../base/Define';

/** The row of each privilege card in its table. */
export const PCardTypeToTeQuanId = {
  [pCardType.Day7]: 1,
  [pCardType.Day30]: 2,
  /** The 30-day card for players who never had one; it costs less. */
  first30: 3,
} as const;

/** The name and description of a purchase, as the player reads them. */
export interface Product {
  productName: string;
  productDesc?: string;
  /** The activity that the purchase belongs to. */
  aid?: number;
}

/** An entry of the recharge screen. */
export interface ChargeEntry {
  id: number;
  ctype: number;
}
