import { assetItem, image, SCREENS, states } from '../../../../kit';
import { CARD_SIZE } from '../../../../kit/measures';
import { clip, node } from '../../../../prefab';

/* One of the cards. */

const back = image(`${SCREENS}/card_back`, { name: 'back' });
const asset = assetItem({ name: 'asset', scale: 0.96 });
const face = image('ui/icon/quality/cm_yxpzdi_3', { name: 'face', size: CARD_SIZE }).add(asset);
const root = node({ size: CARD_SIZE }, [back, face]);
root.with('Button');
const state = root.with(
  'StateView',
  states({ of: back, shown: [true, false] }, { of: face, shown: [false, true] }),
);
const flip = root.with('ClipPlayer', { clips: [clip('ui/goddess/flip')] });
export default root.with('GoddessCard', { asset, state, flip });
