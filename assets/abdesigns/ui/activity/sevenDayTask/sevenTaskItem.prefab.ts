import { assetItem, button, image, label, redDot, SCREENS, states } from '../../../../kit';
import { call } from '../../../../prefab';
import { ground, rewardLine } from '../../task/taskRow';

const at = [260, -16] as const;
const nameLb = label({ style: 'heading', align: 'left', at: [-324, 42], size: [440, 40] });
const rewardLayout = rewardLine({ at: [-324, -24] });
rewardLayout.add(assetItem());
const pointsLb = label({ style: 'pillNext', fontSize: 24 });
const points = image(`${SCREENS}/milestone_on`, { name: 'points', at: [-110, -24], size: [84, 47] }).add(
  pointsLb,
);
const curLb = label({ style: 'sum', fontSize: 24, anchor: [1, 0.5], at: [258, 44] });
const maxLb = label({ style: 'sum', fontSize: 24, align: 'left', at: [258, 44] });
const go = button('blue', { name: 'go', text: 2200030, width: 140, size: 'small', at });
const get = button('green', { name: 'get', text: 2260008, width: 140, size: 'small', at });
const off = button('disabled', { name: 'off', width: 140, size: 'small', at });
const dot = redDot({ at: [328, 16] });
const row = ground(688).add(nameLb, rewardLayout, points, curLb, maxLb, go, get, off, dot);
const state = row.with(
  'StateView',
  states(
    { of: go, shown: [true, false, false, false] },
    { of: get, shown: [false, true, false, false] },
    { of: off, shown: [false, false, true, true] },
    { of: off.child('Label').get('Label'), text: ['', '', '已领取', '尚未开放'] },
  ),
);
const item = row.with('SevenTaskItem', {
  state,
  nameLb,
  pointsLb,
  rewardLayout,
  curLb,
  maxLb,
  red: dot.with('RedNodeComp'),
});
for (const press of [go, get, off]) press.set({ clickEvents: [call(item, 'onClickReward')] });
export default item;
