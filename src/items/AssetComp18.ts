import { component } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp18: AssetComp18;
  }
}

/** Part of an item: a sign that it is a piece of something. */
@component('AssetComp18')
export class AssetComp18 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem18;
}
