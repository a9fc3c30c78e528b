import { component, type Sprite } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp27: AssetComp27;
  }
}

/** Says that a weapon will leave, where it is worn. */
@component('AssetComp27')
export class AssetComp27 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem27;

  sprite!: Sprite;

  onRender(value?: number): void {
    this.sprite.node.active = (value ?? 0) > 0;
  }
}
