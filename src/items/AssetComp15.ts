import { component, type SceneNode } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp15: AssetComp15;
  }
}

/** Part of an item: a shade over a hero who cannot be chosen. */
@component('AssetComp15')
export class AssetComp15 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem15;

  maskNode!: SceneNode;
  lockNode!: SceneNode;
}
