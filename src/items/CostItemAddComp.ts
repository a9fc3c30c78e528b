import { component, type Label, type Sprite } from '../engine';
import { BaseComponent } from '../framework/ecs/BaseComponent';
import { AssetHelp, genAssetInfo } from './AssetHelper';

declare global {
  interface Components {
    CostItemAddComp: CostItemAddComp;
  }
}

/** Shows how much of an item the player owns, as an exact number. */
@component('CostItemAddComp')
export class CostItemAddComp extends BaseComponent {
  iconSp!: Sprite;
  numLb!: Label;

  updateAsset(asset: readonly number[]): void {
    void this.iconSp.url(this, genAssetInfo(...asset).iconUrl);
    this.numLb.text = String(AssetHelp.getAssetHas(...asset));
  }

  clickAdd(): void {}
}
