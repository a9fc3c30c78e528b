import { component } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { StateView } from '../ui/display/StateView';
import { AssetBaseComp } from './AssetBaseComp';
import type { SelectedStyle } from './AssetShowList';

declare global {
  interface Components {
    AssetComp6: AssetComp6;
  }
}

/** Part of an item: the mark of a chosen item. */
@component('AssetComp6')
export class AssetComp6 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem6;

  /** Does nothing while the mark is hidden. */
  setState(state: SelectedStyle): void {
    if (this.enabledInHierarchy) this.node.getComponent(StateView)!.CurState = state;
  }
}
