import type { ASSET } from '../../base/ASSET';
import type { Asset } from '../../base/tables';

/** What is for sale, and for how much. */
export interface MulBuyParam {
  asset: Asset;
  money: ASSET;
  /** Of one. */
  price: number;
  /** How many a player may buy; 0 for any number. */
  limit: number;
  /** How many of these are bought. */
  buyNum: number;
  /** The most at once where there is no limit. What depends on the player's money is read anew when that changes. */
  buyMax: number;
  /** Nothing is sold from then on, in seconds. */
  endTime?: number;
  limitDes?: string;
  desStr?: string;
  onClickBuy?: (count: number) => void;
}

export interface MulBuySecParam extends MulBuyParam {
  /** How many the player needs: the dialog begins with it. */
  buyNeedNum: number;
  /** What so many cost, when it is not so many times the price. */
  onClickSlider?: (count: number) => number;
}
