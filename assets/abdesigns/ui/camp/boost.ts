import { assetItem, COMMON, checkBox, image, label } from '../../../kit';
import type { ImageOptions } from '../../../kit/pieces/image';

/** An item that the player can pay for more rewards, 298 wide. */
export function boost(place: Pick<ImageOptions, 'at' | 'name'> = {}) {
  const lbOut = label({ name: 'more', style: 'heading', fontSize: 22, align: 'left', at: [-56, 18] });
  const adCost = assetItem({ name: 'price', at: [-100, 0], scale: 0.58 });
  const numCode = label({ name: 'count', style: 'sum', fontSize: 23, align: 'left', at: [-56, -16] });
  const cbBuff = checkBox('', { name: 'take', at: [108, 0] });
  return image(`${COMMON}/row`, { ...place, size: [298, 88] })
    .add(adCost, lbOut, numCode, cbBuff)
    .with('CampOutUI', { lbOut, adCost, cbBuff, numCode });
}
