import { component, type Label } from '../../engine';
import type { ASSET } from '../../base/ASSET';
import type { SpriteLoader } from '../../ui/display/SpriteLoader';
import { MulBuyBase } from './MulBuyBase';

declare global {
  interface Components {
    MulBuyView: MulBuyView;
  }
}

@component('MulBuyView')
export class MulBuyView extends MulBuyBase {
  /** The price of one. */
  priceSp!: SpriteLoader;
  priceLb!: Label;
  /** The total price, on the button. */
  priceBtnSp!: SpriteLoader;
  priceBtnLb!: Label;

  showPrice(money: ASSET, price: number): void {
    this.showSum(this.priceSp, this.priceLb, money, price);
  }

  showTotal(money: ASSET, total: number): void {
    this.showSum(this.priceBtnSp, this.priceBtnLb, money, total);
  }
}
