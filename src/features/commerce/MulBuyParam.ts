import type { ASSET } from '../../base/ASSET';
import type { Asset } from '../../base/tables';

/** An item for sale and its price. */
export interface MulBuyParam {
  asset: Asset;
  money: ASSET;
  /** The price of one. */
  price: number;
  /** How many the player may buy in all; 0 for any number. */
  limit: number;
  /** How many the player has already bought. */
  buyNum: number;
  /** The most at once when there is no limit. Some callers pass a getter, since it depends on the player's money. */
  buyMax: number;
  /** When the sale ends, in seconds. */
  endTime?: number;
  limitDes?: string;
  desStr?: string;
  onClickBuy?: (count: number) => void;
}

export interface MulBuySecParam extends MulBuyParam {
  /** How many the player needs: the dialog starts with this number. */
  buyNeedNum: number;
  /** Returns the total price of a count, where it isn't the count times `price`. */
  onClickSlider?: (count: number) => number;
}
