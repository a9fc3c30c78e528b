import { image, SCREENS } from '../../../../kit';

/** The mark on an item that the player has received. */
const spBg = image(`${SCREENS}/item_got`);
const spGet = image(`${SCREENS}/got`, { name: 'got' });

export default spBg.add(spGet).with('AssetComp26', { spBg, spGet });
