import { component, type Label } from '../engine';
import { EntityView } from '../framework/ecs/EntityView';
import { genAssetInfo } from './AssetHelper';
import type { AssetInfo } from './AssetInfo';
import type { AssetTipHeadComp } from './AssetTipHeadComp';

declare global {
  interface Components {
    AssetTipsComp: AssetTipsComp;
  }
}

@component('AssetTipsComp')
export class AssetTipsComp extends EntityView {
  assetNode!: AssetTipHeadComp;
  contentDec!: Label;

  updateDec(text: string): void {
    this.contentDec.text = text;
  }

  updateAssetNodeByAssetType(asset: readonly number[]): void {
    this.updateAssetNodeByResInfo(genAssetInfo(...asset));
  }

  updateAssetNodeByResInfo(info: AssetInfo): void {
    this.assetNode.onRender(info);
  }
}
