import { assetItem, button, COMMON, image, label, states } from '../../../../kit';
import { call, node } from '../../../../prefab';
import { rewardLine, tick } from '../../task/taskRow';

const SIZE = [688, 164] as const;
const at = [248, -24] as const;

const ground = image(`${COMMON}/row`, { name: 'bg', size: SIZE });
const titleLb = label({ name: 'title', style: 'heading', align: 'left', at: [-324, 50] });
const rewardLayout = rewardLine({ name: 'rewards', at: [-324, -24] }, 88 / 116).add(assetItem());
const charge = button('blue', { name: 'charge_btn', text: '前往', width: 150, size: 'small', at });
const reward = button('green', { name: 'reward_btn', text: 2260008, width: 150, size: 'small', at });
const taken = tick({ at });
const row = node({ size: SIZE }, [ground, titleLb, rewardLayout, charge, reward, taken]);
const state = row.with(
  'StateView',
  states(
    { of: ground, image: [`${COMMON}/row`, `${COMMON}/row`, `${COMMON}/row_on`] },
    { of: charge, shown: [true, false, false] },
    { of: taken, shown: [false, true, false] },
    { of: reward, shown: [false, false, true] },
  ),
);
const item = row.with('ChargeTaskMainItem', { titleLb, rewardLayout, state });
charge.set({ clickEvents: [call(item, 'onClickCharge')] });
reward.set({ clickEvents: [call(item, 'onClickReward')] });
export default item;
