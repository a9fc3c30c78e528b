import {
  atBottom,
  atTop,
  between,
  closeButton,
  helpButton,
  image,
  label,
  list,
  listAcross,
  page,
  SCREENS,
  states,
} from '../../../../kit';
import { node } from '../../../../prefab';

const bg = image('ui/gift/pushGift/imgTeQuan/tqlb_bg', { name: 'ground' });
const titleSp = image('ui/gift/pushGift/imgTeQuan/tqlb_word_1', { name: 'title', at: [0, -70], scale: 1.15 });
const timeLb = label({ name: 'time', style: 'name', at: [0, -142] });
const tabList = listAcross({
  name: 'tabs',
  size: [616, 96],
  at: [0, -218],
  gap: -25,
  selects: true,
  row: 'ui/gift/pushGift/giftTab',
});
const gifts = list({ size: [712, 1000], gap: 12, edge: 12, row: 'ui/gift/pushGift/giftItem' });
const frame = node({ name: 'gifts', size: [720, 1000] }, [between(gifts, 0, 0)]);
frame.with('Widget', { isAlignTop: true, top: 280, isAlignBottom: true });

// the treasure below the last gift, covered when there are more gifts
const treasure = node({ name: 'treasure', size: [720, 360] }, [
  image(`${SCREENS}/prize_light`, { at: [0, 20] }),
  image(`${SCREENS}/chest`, { at: [0, 0], scale: 1.7 }),
  image(`${SCREENS}/confetti`, { at: [0, 90] }),
]);

const root = page({ bare: true, head: [titleSp, timeLb, tabList] }, [
  bg,
  atBottom(treasure, 20),
  frame,
  atTop(helpButton(3140062, { at: [-306, 0] }), 14),
  atTop(closeButton({ at: [306, 0] }), 14),
]);
const state = root.with(
  'StateView',
  states(
    { of: tabList.node, shown: [true, false] },
    {
      of: titleSp,
      at: [
        [0, -70],
        [0, -114],
      ],
      scale: [1.15, 1.5],
    },
    {
      of: timeLb,
      at: [
        [0, -142],
        [0, -214],
      ],
    },
  ),
);
export default root.with('UITeGiftMain', { bg, titleSp, state, timeLb, list: gifts, tabList });
