import { component, type Label, type SceneNode } from '../../engine';
import type { ASSET } from '../../base/ASSET';
import { showPrice } from '../../items/showPrice';
import type { SpriteLoader } from '../../ui/display/SpriteLoader';
import { MulBuyBase } from './MulBuyBase';

declare global {
  interface Components {
    MulBuySecView: MulBuySecView;
  }
}

@component('MulBuySecView')
export class MulBuySecView extends MulBuyBase {
  /** The price of one. */
  unitPriceNode!: SceneNode;
  unitPriceSp!: SpriteLoader;
  unitPriceLb!: Label;
  /** The total price. */
  priceSp!: SpriteLoader;
  priceLb!: Label;

  showPrice(money: ASSET, price: number): void {
    this.unitPriceNode.active = price !== 0;
    this.showSum(this.unitPriceSp, this.unitPriceLb, money, price);
  }

  showTotal(money: ASSET, total: number): void {
    this.showSum(this.priceSp, this.priceLb, money, total);
    showPrice(this.priceLb, [money, total]);
  }
}
