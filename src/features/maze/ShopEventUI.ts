import { type Button, component, type SceneNode } from '../../engine';
import { GoodsItemComp } from '../commerce/GoodsItemComp';
import { EntityView } from '../../framework/ecs/EntityView';
import type { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    ShopEventUI: ShopEventUI;
  }
}

@component('ShopEventUI')
export class ShopEventUI extends EntityView {
  /** Parents of the three goods. */
  shopItem1!: SceneNode;
  shopItem2!: SceneNode;
  shopItem3!: SceneNode;
  /** 0 when seen from afar, 1 on the trader's tile. */
  stateCom!: StateView;
  btnGo!: Button;
  btnGiveUp!: Button;
  clickItem: (index: number) => void = () => {};

  shopItemArr: GoodsItemComp[] = [];

  /** Creates a cell for each of the goods. */
  fill(make: () => SceneNode): void {
    this.shopItemArr = [this.shopItem1, this.shopItem2, this.shopItem3].map((place, index) => {
      const node = make();
      place.addChild(node);
      const cell = node.getComponent(GoodsItemComp)!;
      cell.clickBuy = () => this.clickItem(index);
      return cell;
    });
  }

  getShopItems(): readonly GoodsItemComp[] {
    return this.shopItemArr;
  }

  setState(state: number): void {
    this.stateCom.CurState = state;
  }
}
