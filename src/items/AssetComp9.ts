import { component, type Label, type Sprite } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp9: AssetComp9;
  }
}

/** Part of an item: a price. */
@component('AssetComp9')
export class AssetComp9 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem9;

  icon!: Sprite;
  price!: Label;

  setCostIcon(path: string): this {
    void this.icon.url(this, path);
    return this;
  }

  setCostPrice(text: string): this {
    this.price.text = text;
    return this;
  }
}
