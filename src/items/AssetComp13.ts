import { component } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp13: AssetComp13;
  }
}

/** Singles out one item of several. */
@component('AssetComp13')
export class AssetComp13 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem13;
}
