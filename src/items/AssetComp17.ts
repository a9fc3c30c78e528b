import { component } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import type { StateView } from '../ui/display/StateView';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp17: AssetComp17;
  }
}

/** Part of an item: a place for a hero who is used as material. */
@component('AssetComp17')
export class AssetComp17 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem17;

  state!: StateView;
}
