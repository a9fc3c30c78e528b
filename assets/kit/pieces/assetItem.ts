import { type Handle, node } from '../../prefab';
import { ITEM_SIZE } from '../measures';
import type { ImageOptions } from './image';

/** An item that the game fills with the parts that its kind of asset needs. */
export const assetItem = (
  place: Pick<ImageOptions, 'at' | 'name' | 'scale'> = {},
): Handle<Components['AssetDefaultComp']> =>
  node({ ...place, size: [ITEM_SIZE, ITEM_SIZE] }).with('AssetDefaultComp');
