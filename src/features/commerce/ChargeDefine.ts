import { pCardType } from '../../base/Define';

/** The row of each privilege card. */
export const PCardTypeToTeQuanId = {
  [pCardType.Day7]: 1,
  [pCardType.Day30]: 2,
  /** The card of thirty days for those who never had one. */
  first30: 3,
} as const;

/** What is bought, in the player's words. */
export interface Product {
  productName: string;
  productDesc?: string;
  /** Of an activity. */
  aid?: number;
}

/** An entry of the recharge screen. */
export interface ChargeEntry {
  id: number;
  ctype: number;
}
