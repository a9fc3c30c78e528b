import { component, type Sprite } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp28: AssetComp28;
  }
}

/** Part of an item: the sign of a weapon that the player has only for a time. */
@component('AssetComp28')
export class AssetComp28 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem28;

  sprite!: Sprite;

  onRender(value?: number): void {
    this.sprite.node.active = (value ?? 0) > 0;
  }
}
