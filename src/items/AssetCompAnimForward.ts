import { component } from '../engine';
import { AssetCompAnim } from './AssetCompAnim';
import { layerNode } from './layerNode';

declare global {
  interface Components {
    AssetCompAnimForward: AssetCompAnimForward;
  }
}

/** Effects in front of all. */
@component('AssetCompAnimForward')
export class AssetCompAnimForward extends AssetCompAnim {
  static override readonly prefabPath = '';
  static override readonly genNode = () => layerNode(AssetCompAnimForward);
}
