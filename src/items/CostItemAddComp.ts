import { component, type Label, type Sprite } from '../engine';
import { BaseComponent } from '../framework/ecs/BaseComponent';
import { AssetHelp, genAssetInfo } from './AssetHelper';

declare global {
  interface Components {
    CostItemAddComp: CostItemAddComp;
  }
}

/** How much the player owns of something, to the last one. */
@component('CostItemAddComp')
export class CostItemAddComp extends BaseComponent {
  iconSp!: Sprite;
  numLb!: Label;

  updateAsset(asset: readonly number[]): void {
    void this.iconSp.url(this, genAssetInfo(...asset).iconUrl);
    this.numLb.text = String(AssetHelp.getAssetHas(...asset));
  }
}
