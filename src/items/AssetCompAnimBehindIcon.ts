import { component } from '../engine';
import { AssetCompAnim } from './AssetCompAnim';
import { layerNode } from './layerNode';

declare global {
  interface Components {
    AssetCompAnimBehindIcon: AssetCompAnimBehindIcon;
  }
}

/** Effects behind the icon. */
@component('AssetCompAnimBehindIcon')
export class AssetCompAnimBehindIcon extends AssetCompAnim {
  static override readonly prefabPath = '';
  static override readonly genNode = () => layerNode(AssetCompAnimBehindIcon);
}
