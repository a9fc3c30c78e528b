import { component, type Sprite } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp14: AssetComp14;
  }
}

/** Part of an item: ornaments above and below. */
@component('AssetComp14')
export class AssetComp14 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem14;

  topSprite!: Sprite;
  bottomSprite!: Sprite;
}
