import { component, type Sprite } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp27: AssetComp27;
  }
}

/** Part of an item: the sign of a weapon that the player has only for a time, where it is worn. */
@component('AssetComp27')
export class AssetComp27 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem27;

  sprite!: Sprite;

  onRender(value?: number): void {
    this.sprite.node.active = (value ?? 0) > 0;
  }
}
