import { assetItem, button, COMMON, image, label, LINE, notice, panel, popup, SCREENS } from '../../../kit';
import { BAR_INSET, barHeights } from '../../../kit/measures';
import { node } from '../../../prefab';

/* The next rewards of the campaign, four at a time. */

const PITCH = 138;
const WIDTH = 4 * PITCH;

const slots = [0, 1, 2, 3].map((i) =>
  node({ name: `target${i}`, size: [PITCH, 220] }, [
    image(`${SCREENS}/item_ready`, { name: 'bg', at: [0, 34] }),
    assetItem({ name: 'assetItem', at: [0, 34] }),
    notice([256, 76], { at: [0, -62], scale: 0.5 }),
    label({ name: 'dec', style: 'flag', at: [0, -62], size: [104, 36] }),
  ]),
);
const rewards = node({ name: 'targets', at: [0, 66], size: [WIDTH, 220] }, slots);
const loRewards = rewards.with('Layout', { type: LINE });

const height = barHeights.small;
const pbStep = image(`${COMMON}/bar_small_experience`, {
  name: 'fill',
  anchor: [0, 0.5],
  at: [BAR_INSET - 240, 0],
  size: [0, height - 2 * BAR_INSET],
});
const road = image(`${COMMON}/bar_small`, { name: 'road', at: [0, -82], size: [480, height] }).add(pbStep);
const btGet = button('yellow', { name: 'claim', text: '领取', width: 260, size: 'large', at: [0, -168] });

const window = panel({ title: 7104068, size: [672, 560] }, [rewards, road, btGet]);
export default popup(window).with('MLineRewardUI', { btGet, loRewards, pbStep });
