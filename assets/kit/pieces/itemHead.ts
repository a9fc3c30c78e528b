import type { AssetTipHeadComp } from '../../../src/items/AssetTipHeadComp';
import { type Handle, node } from '../../prefab';
import { assetItem } from './assetItem';
import type { ImageOptions } from './image';
import { label } from './text';
import { notice } from './world';

/** An item with its name and the amount that the player owns. Names have light colours, for dark ground. */
export function itemHead({
  width = 496,
  bare = false,
  ...place
}: Pick<ImageOptions, 'at' | 'name'> & { width?: number; bare?: boolean } = {}): Handle<AssetTipHeadComp> {
  const left = -width / 2;
  const assetDefault = assetItem({ at: [left + 74, 0] });
  const lbName = label({ style: 'tip', align: 'left', at: [left + 152, 24], size: [width - 176, 40] });
  const lbNum = label({ style: 'light', fontSize: 22, align: 'left', at: [left + 152, -22] });
  const size = [width, 140] as const;
  const ground = bare ? node({ ...place, size }) : notice(size, place);
  return ground.add(assetDefault, lbName, lbNum).with('AssetTipHeadComp', { assetDefault, lbName, lbNum });
}
