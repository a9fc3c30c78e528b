import { chips, COMMON, image, label, list, panel, popup, redDot, states } from '../../../kit';
import { textColours } from '../../../kit/colours';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';

const chosen = image(`${COMMON}/tab_on`, { name: 'chosen', size: [150, 72] });
const words = label({ name: 'Label', style: 'tab', size: [130, 40] });
const tab = node({ size: [150, 72] }, [
  image(`${COMMON}/tab`, { size: [150, 72] }),
  chosen,
  words,
  redDot({ at: [66, 28] }),
  image(`${COMMON}/lock`, { name: 'suo', at: [56, -20], scale: 0.6 }),
]);
tab.child('redPoint').with('RedNodeComp');
tab.with('Button', { pressScale: PRESS_SCALE });
tab.with('ListItem');
tab.with(
  'StateView',
  states(
    { of: chosen, shown: [false, true] },
    { of: words, colour: [textColours.heading, textColours.onTab] },
  ),
);

const tabBtnList = list({
  size: [660, 92],
  at: [0, 398],
  grid: true,
  gap: 8,
  edge: 10,
  row: tab,
  selects: true,
});
const goods = list({
  size: [690, 700],
  at: [0, -50],
  grid: true,
  gap: 2,
  edge: 13,
  row: 'ui/tysys/goodsItem/goodsItem',
});
const resetTimeLb = label({ style: 'caption' });
const resetNode = node({ name: 'reset', at: [-190, 336] }, [resetTimeLb]);
const purse = chips({ at: [330, 336] });
const unLockLb = label({ style: 'caption', at: [0, -430] });

const root = popup(
  panel({ title: 7104013, help: 3140036, size: [712, 1060] }, [
    tabBtnList,
    goods,
    resetNode,
    purse,
    unLockLb,
  ]),
);
export default root.with('TabShopView', {
  resetNode,
  resetTimeLb,
  unLockLb,
  tabBtnList,
  list: goods,
  resourcesBar: root.with('ResourceBarsComp', { parentNode: purse }),
});
