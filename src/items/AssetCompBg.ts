import { component, type Sprite } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetCompBg: AssetCompBg;
  }
}

/** The ground, coloured by the quality. */
@component('AssetCompBg')
export class AssetCompBg extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItemBg;

  bgSp!: Sprite;

  setBg(path: string | undefined): void {
    void this.bgSp.url(this, path ?? '');
  }
}
