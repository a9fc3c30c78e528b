import { type Handle, node } from '../../prefab';
import { QUALITIES, qualityColours } from '../colours';
import { ITEM_SIZE } from '../measures';
import { slot } from './image';
import type { ImageOptions } from './image';
import { states } from './states';
import { label } from './text';

type Place = Pick<ImageOptions, 'at' | 'name' | 'scale'>;

/** An item that the game fills: nothing shows until then. Its name stands below it, on dark ground. */
export function assetItem(place: Place = {}): Handle<Components['AssetDefaultComp']> {
  const icon = slot({ name: 'icon', at: [0, 4], size: [72, 72] });
  const numLb = label({ name: 'num', style: 'number', align: 'right', at: [ITEM_SIZE / 2 - 9, -37] });
  const nameLb = label({ name: 'name', style: 'itemName', at: [0, -76], size: [150, 32] });
  const frame = node({ ...place, size: [ITEM_SIZE, ITEM_SIZE] }, [icon, numLb, nameLb]).with('Sprite');
  const look = frame.with(
    'StateView',
    states(
      { of: frame, image: [null, ...QUALITIES.map((quality) => `ui/icon/quality/cm_bag_0${quality}`)] },
      { of: nameLb, colour: [null, ...QUALITIES.map((quality) => qualityColours(quality).name[1])] },
    ),
  );
  return frame.with('AssetDefaultComp', { icon, numLb, nameLb, look });
}
