import { component } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { StateView } from '../ui/display/StateView';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp6: AssetComp6;
  }
}

/** Marks what is chosen. */
@component('AssetComp6')
export class AssetComp6 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem6;

  /** A look of `SelectedStyle`. A mark that is hidden keeps its look. */
  setState(state: number): void {
    if (this.enabledInHierarchy) this.node.getComponent(StateView)!.CurState = state;
  }
}
