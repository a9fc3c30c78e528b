import type { SceneNode } from '../../../engine';
import { AssetHelp } from '../../../items/AssetHelper';

export const ITEM = 'assetItem';

/** Adds an item to a place, scaled to the place's width. */
export function addItemTo(place: SceneNode): SceneNode {
  const item = AssetHelp.createItem();
  item.name = ITEM;
  item.scale = place.width / item.width;
  place.addChild(item);
  return item;
}
