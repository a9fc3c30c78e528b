import { image, SCREENS } from '../../../../kit';

/** Says that the player has received the item. */
const spBg = image(`${SCREENS}/item_got`);
const spGet = image(`${SCREENS}/got`, { name: 'got' });

export default spBg.add(spGet).with('AssetComp26', { spBg, spGet });
