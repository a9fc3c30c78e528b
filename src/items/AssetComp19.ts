import { component } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp19: AssetComp19;
  }
}

/** Part of an item: marks the one that the player is working on. */
@component('AssetComp19')
export class AssetComp19 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem19;
}
