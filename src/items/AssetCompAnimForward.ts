import { component } from '../engine';
import { ItemAniLayer } from '../framework/hub/AssetDefine';
import { AssetCompAnim } from './AssetCompAnim';
import type { Needs } from './AssetDefaultComp';
import { layerNode } from './layerNode';

declare global {
  interface Components {
    AssetCompAnimForward: AssetCompAnimForward;
  }
}

/** Part of an item: effects in front of everything else. */
@component('AssetCompAnimForward')
export class AssetCompAnimForward extends AssetCompAnim {
  static override readonly prefabPath = '';
  static override readonly genNode = () => layerNode(AssetCompAnimForward);
  static readonly isNeeded = ({ animsMap }: Needs) => Boolean(animsMap?.get(ItemAniLayer.Forward));
}
