import {
  atBottom,
  between,
  button,
  COMMON,
  image,
  label,
  list,
  redDot,
  sheet,
  states,
} from '../../../../kit';
import { node } from '../../../../prefab';
import { actHead, SHEET_TOP } from './actHead';
import { slotLine } from './slotLine';

const { head, ...view } = actHead('hero_gift');
const taskList = list({ size: [720, 520], edge: 16, row: 'ui/activity/limitActs/actHeroGiftItem' });

const at = [240, 0] as const;
const btnGo = button('blue', { name: 'go', text: '前往召唤', width: 176, size: 'small', at });
const btnGet = button('green', { name: 'get', text: 2260008, width: 176, size: 'small', at });
const dot = redDot({ at: [82, 30] });
dot.with('RedNodeComp');
btnGet.add(dot);
const words = label({
  name: 'none',
  text: '得到名单上的英雄，就有贺礼',
  style: 'caption',
  align: 'left',
  at: [-316, 0],
});
const contentParent = slotLine('content', [-320, 0], 6);
const claim = image(`${COMMON}/row_on`, { name: 'claim', size: [700, 124] }).add(
  words,
  contentParent,
  btnGo,
  btnGet,
);
const rewardState = claim.with(
  'StateView',
  states(
    { of: words, shown: [true, false] },
    { of: btnGo, shown: [true, false] },
    { of: btnGet, shown: [false, true] },
  ),
);

const root = node({ size: [720, 1280] }, [
  sheet({ top: SHEET_TOP }).add(between(taskList, 14, 144), atBottom(claim, 12)),
  head,
]);
root.with('Widget', { isAlignTop: true, isAlignBottom: true });
export default root.with('ActHeroGiftUI', { ...view, taskList, rewardState, btnGo, btnGet, contentParent });
