import { component, type Sprite } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp26: AssetComp26;
  }
}

/** Part of an item: a sign that the player has received it. */
@component('AssetComp26')
export class AssetComp26 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem26;

  spBg!: Sprite;
  spGet!: Sprite;

  isGot(flag: boolean): void {
    this.spBg.node.active = this.spGet.node.active = flag;
  }
}
