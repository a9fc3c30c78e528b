import { component, type Sprite } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetCompBg: AssetCompBg;
  }
}

/** Part of an item: the background, whose colour shows the quality. */
@component('AssetCompBg')
export class AssetCompBg extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItemBg;

  bgSp!: Sprite;

  setBg(path: string | undefined): void {
    void this.bgSp.url(this, path ?? '');
  }
}
