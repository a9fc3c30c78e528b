import { component, type Sprite } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp10: AssetComp10;
  }
}

/** Part of an item: a second icon. */
@component('AssetComp10')
export class AssetComp10 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem10;

  icon!: Sprite;

  setIcon(path: string): this {
    void this.icon.url(this, path);
    return this;
  }
}
