import { component, type Sprite } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import type { RedNodeComp } from '../navigation/RedNodeComp';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp4: AssetComp4;
  }
}

/** Part of an item: the red dot. */
@component('AssetComp4')
export class AssetComp4 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem4;

  spRed!: Sprite;
  cpRed!: RedNodeComp;
}
