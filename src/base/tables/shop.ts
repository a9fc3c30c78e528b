import type { Asset, AssetName, TextId } from './words';

declare module './index' {
  interface Tables {
    ShopUi: ShopUiRow;
    Shop: ShopRow;
    Goods: GoodsRow;
    fastShop: FastShopRow;
  }
}

export interface ShopUiRow {
  shopId: number[];
  showUi: number;
  shopIcon: AssetName;
  shopName: TextId;
}

export interface ShopRow {
  shopId: number;
  inUi: TextId;
  showMoney: ([kind: number] | [kind: number, subId: number])[];
  refreshTime?: number;
}

export interface GoodsRow {
  id: number;
  inShop: number;
  item: Asset;
  money: number;
  price: number;
  priceChange?: number[];
  chargeID?: number;
  buyNum?: number;
  limitBuy: number;
  discount?: number;
  recommend: number;
}

export interface FastShopRow {
  Id: number;
  money: [currencyKind: number, unitPrice: number];
}
