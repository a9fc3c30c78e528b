import type { SceneNode } from '../../../engine';
import { AssetHelp } from '../../../items/AssetHelper';

export const ITEM = 'assetItem';

/** Puts an item into a place, as large as that is. */
export function addItemTo(place: SceneNode): SceneNode {
  const item = AssetHelp.createItem();
  item.name = ITEM;
  item.scale = place.width / item.width;
  place.addChild(item);
  return item;
}
