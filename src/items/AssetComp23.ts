import { component, type Label } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp23: AssetComp23;
  }
}

/** Part of an item: a short text. */
@component('AssetComp23')
export class AssetComp23 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem23;

  decLb!: Label;
}
