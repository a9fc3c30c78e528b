import { component } from '../engine';
import { ItemAniLayer } from '../framework/hub/AssetDefine';
import { AssetCompAnim } from './AssetCompAnim';
import type { Needs } from './AssetDefaultComp';
import { layerNode } from './layerNode';

declare global {
  interface Components {
    AssetCompAnimBehindIcon: AssetCompAnimBehindIcon;
  }
}

/** Part of an item: effects behind the icon. */
@component('AssetCompAnimBehindIcon')
export class AssetCompAnimBehindIcon extends AssetCompAnim {
  static override readonly prefabPath = '';
  static override readonly genNode = () => layerNode(AssetCompAnimBehindIcon);
  static readonly isNeeded = ({ animsMap }: Needs) => Boolean(animsMap?.get(ItemAniLayer.BehindIcon));
}
