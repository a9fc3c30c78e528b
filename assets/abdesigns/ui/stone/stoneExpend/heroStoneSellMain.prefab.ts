import {
  atBottom,
  atTop,
  between,
  button,
  COMMON,
  dialog,
  empty,
  image,
  label,
  list,
  sheet,
  states,
} from '../../../../kit';
import { textColours } from '../../../../kit/colours';
import { PRESS_SCALE } from '../../../../kit/pieces/touch';
import { node } from '../../../../prefab';

/*
 * Sells stones. A window of filters selects them: by stars, slot and number of attributes, by main attribute, by
 * other attributes, and by set.
 */

const LINE = 608;
const HALF = LINE / 2 - 4;

/** A button in a row of toggles. Its looks differ at the ends and in the middle of the row. */
function toggle(count: number, i: number, y: number) {
  const size = [LINE / count - 8, 60] as const;
  const on = image(`${COMMON}/tab_on`, { name: 'on', size });
  const face = node({ name: `value${i + 1}`, at: [(i - (count - 1) / 2) * (LINE / count), y], size }, [
    image(`${COMMON}/tab`, { size }),
    on,
  ]);
  return { face, on };
}
const ON = [false, true, true, true];
const COLOURS = [textColours.heading, textColours.onTab, textColours.onTab, textColours.onTab];
function words(count: number, i: number, y: number) {
  const { face, on } = toggle(count, i, y);
  const text = label({ name: 'Label', style: 'heading', fontSize: 24 });
  face.add(text);
  const btn = face.with('Button', { pressScale: PRESS_SCALE });
  const state = face.with('StateView', states({ of: on, shown: ON }, { of: text, colour: COLOURS }));
  return { face, text, btn, state };
}
const uiStars = Array.from({ length: 6 }, (_, i) => {
  const { face, text, btn, state } = words(6, i, 146);
  return face.with('stoneExpend/UIStoneSortStar', { starNum: text, btn, state });
});
const uiPoss = Array.from({ length: 6 }, (_, i) => {
  const { face, on } = toggle(6, i, 76);
  const icon = node({ name: 'icon', size: [44, 44] }).with('Sprite');
  face.add(icon);
  const btn = face.with('Button', { pressScale: PRESS_SCALE });
  const state = face.with('StateView', states({ of: on, shown: ON }));
  return face.with('stoneExpend/UIStoneSortPos', { icon, btn, state });
});
const uiAttrs = Array.from({ length: 4 }, (_, i) => {
  const { face, text, btn, state } = words(4, i, 6);
  return face.with('stoneExpend/UIStoneSortAttrNum', { attrNum: text, btn, state });
});
const uiStar = node({ name: 'stars' }, uiStars).with('stoneExpend/UIStoneSortStarLine', { uiStars });
const uiPos = node({ name: 'places' }, uiPoss).with('stoneExpend/UIStoneSortPosLine', { uiPoss });
const uiAttrNum = node({ name: 'counts' }, uiAttrs).with('stoneExpend/UIStoneSortAttrNumLine', { uiAttrs });

const field = (name: string, x: number, y: number, width: number) =>
  image(`${COMMON}/field`, { name, at: [x, y], size: [width, 60] });
const title = (width: number) =>
  label({ name: 'title', style: 'heading', fontSize: 23, align: 'left', at: [16 - width / 2, 0] });

const mainField = field('main', -LINE / 4, -64, HALF);
const mainTitle = title(HALF);
const mainContent = label({
  name: 'content',
  align: 'right',
  fontSize: 22,
  at: [HALF / 2 - 16, 0],
  size: [170, 36],
});
mainField.add(mainTitle, mainContent);
const uiMainAttr = mainField.with('stoneExpend/UIStoneSortMainAttr', {
  titleName: mainTitle,
  content: mainContent,
  btn: mainField.with('Button', { pressScale: PRESS_SCALE }),
});
const suitField = field('suit', LINE / 4, -64, HALF);
const tagIcon = node({ name: 'icon', at: [HALF / 2 - 34, 0], size: [44, 44] }).with('Sprite');
const suitTitle = title(HALF);
suitField.add(suitTitle, tagIcon);
const uiSuitType = suitField.with('stoneExpend/UIStoneSortSuitType', {
  titleName: suitTitle,
  tagIcon,
  btn: suitField.with('Button', { pressScale: PRESS_SCALE }),
});
const childField = field('others', 0, -134, LINE - 8);
const childTitle = title(LINE - 8);
const content = node({ name: 'content', at: [44, 0], size: [490, 30] }).with('RichText', {
  fontSize: 22,
  maxWidth: 490,
});
childField.add(childTitle, content);
const uiChildAttr = childField.with('stoneExpend/UIStoneSortChildAttr', {
  titleName: childTitle,
  content,
  btn: childField.with('Button', { pressScale: PRESS_SCALE }),
});

const filterClose = button('yellow', {
  name: 'done',
  text: '确定',
  width: 240,
  size: 'small',
  at: [0, -222],
});
const window = dialog({ title: '筛选', size: [672, 536], at: [0, -380] }, [
  uiStar,
  uiPos,
  uiAttrNum,
  mainField,
  suitField,
  childField,
  filterClose,
]);
// a tap outside the window closes it, too
const beside = node({ name: 'beside', size: [4000, 2400] }).with('Button');
const filters = node({ name: 'filters', hidden: true }, [beside.node, window]);

const stoneNum = label({ name: 'num', style: 'heading', fontSize: 25, align: 'left', at: [-330, -56] });
const filterBtn = button('blue', { name: 'filter', text: '筛选', width: 140, size: 'small', at: [80, -58] });
const sortBtn = button('blue', { text: '切换顺序', width: 180, size: 'small', at: [250, -58] });
const stones = list({
  name: 'stones',
  size: [720, 400],
  grid: true,
  gap: 27,
  edge: 16,
  row: 'ui/commonDuel/assets/assetItem',
});
const noneNode = empty('没有可以出售的灵石', { at: [0, -60], hidden: true });
const rewardIcon = node({ name: 'icon', at: [-230, 16], size: [52, 52] }).with('Sprite');
const rewardNum = label({ name: 'gain', style: 'sum', align: 'left', at: [-194, 16] });
const lost = label({ name: 'lost', text: '出售后不能找回', style: 'caption', at: [-170, -30] });
const sellBtn = button('yellow', { name: 'sell', text: '出售', width: 280, size: 'large', at: [160, 0] });

const root = node({ size: [720, 1280] }, [
  sheet({ top: 104 }, [stoneNum, filterBtn, sortBtn]).add(
    between(stones, 104, 120),
    noneNode,
    atBottom(node({ name: 'sale', size: [720, 120] }, [rewardIcon, rewardNum, lost, sellBtn]), 0),
    atTop(filters),
  ),
]);
root.with('Widget', { isAlignTop: true, isAlignBottom: true });

export default root.with('stoneExpend/UIHeroStoneExpendSellMain', {
  stoneNum,
  sortBtn,
  filterBtn,
  filters,
  filterClosers: [filterClose, beside],
  uiStar,
  uiPos,
  uiAttrNum,
  uiMainAttr,
  uiChildAttr,
  uiSuitType,
  rewardIcon,
  rewardNum,
  sellBtn,
  list: stones,
  noneNode,
});
