import { component, Label } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp11: AssetComp11;
  }
}

/** Part of an item: a text across it, such as the reason why it cannot be chosen. */
@component('AssetComp11')
export class AssetComp11 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem11;

  lb!: Label;

  setLabel(text: string): void {
    this.lb.text = text;
  }
}
