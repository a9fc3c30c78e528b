import { component } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp19: AssetComp19;
  }
}

/** Marks the one that is worked on. */
@component('AssetComp19')
export class AssetComp19 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem19;
}
