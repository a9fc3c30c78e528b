import { component } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import type { ProgressNumEx } from '../ui/controls/ProgressNumEx';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp2: AssetComp2;
  }
}

/** Part of an item: a bar with the amount owned and the amount needed. */
@component('AssetComp2')
export class AssetComp2 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem2;

  pBar: ProgressNumEx | null = null;

  updateHas(has?: number, max?: number): void {
    this.pBar?.setMaxLabel(max ?? 0).setProgressWithLabel(has ?? max ?? 0);
  }
}
