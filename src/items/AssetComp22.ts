import { component, type Label } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp22: AssetComp22;
  }
}

/** Part of an item: its level and name. */
@component('AssetComp22')
export class AssetComp22 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem22;

  lvLb!: Label;
  nameLb!: Label;
}
