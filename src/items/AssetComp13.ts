import { component } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp13: AssetComp13;
  }
}

/** Part of an item: a mark that singles it out among several. */
@component('AssetComp13')
export class AssetComp13 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem13;
}
