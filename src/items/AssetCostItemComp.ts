import { Color, component, type Label } from '../engine';
import { BaseComponent } from '../framework/ecs/BaseComponent';
import { AssetComp1 } from './AssetComp1';
import type { AssetDefaultComp } from './AssetDefaultComp';
import { AssetHelp, genAssetInfo, onClickTipAsset, renderAsset } from './AssetHelper';
import { followBelongings } from './BelongingsComp';
import { writeCost } from './costLabels';
import type { AssetCost } from './CostItemComp';

declare global {
  interface Components {
    AssetCostItemComp: AssetCostItemComp;
  }
}

/** Shows a cost as an item; a tap on it opens its explanation. */
@component('AssetCostItemComp')
export class AssetCostItemComp extends BaseComponent {
  adComp!: AssetDefaultComp;
  lbNum!: Label;
  lbMax: Label | null = null;

  num = 0;
  maxNum = 0;
  private colour = Color.WHITE;
  private lackColour = Color.parse('#FF0000');

  get isEnough(): boolean {
    return this.maxNum >= this.num;
  }

  setDefaultColor(colour: Color): void {
    this.colour = colour;
  }

  setDefaultRedColor(colour: Color): void {
    this.lackColour = colour;
  }

  updateAsset(asset: readonly number[], showsOwned = false): void {
    this.updateAssetEx({ info: genAssetInfo(...asset), maxNum: AssetHelp.getAssetHas(...asset) }, showsOwned);
    followBelongings(this.node, () => {
      if (AssetHelp.getAssetHas(...asset) !== this.maxNum) this.updateAsset(asset, showsOwned);
    });
  }

  updateAssetEx({ info, maxNum }: AssetCost, showsOwned = false): void {
    this.num = info.num;
    this.maxNum = maxNum;
    renderAsset(this.adComp, info);
    onClickTipAsset(this.adComp, info);
    this.adComp.getComp(AssetComp1)?.updateNum(0);
    writeCost(this, { needed: this.num, owned: this.maxNum, showsOwned }, [this.colour, this.lackColour]);
  }
}
