import { component, type Label } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp3: AssetComp3;
  }
}

/** Part of an item: a time. */
@component('AssetComp3')
export class AssetComp3 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem3;

  label!: Label;

  updateTime(text?: string): void {
    this.label.text = text ?? '';
  }
}
