import { atTop, between, button, empty, labelOf, list } from '../../../kit';
import { node } from '../../../prefab';
import { placeButtons } from './places';

/* A sheet with the stones that no hero wears, by slot and set. */

const places = placeButtons(-46, 'last');
const [btn1, btn2, btn3, btn4, btn5, btn6, btn7] = places.map(({ btn }) => btn);

const filter = (text: string, x: number) =>
  button('blue', { text, width: 330, size: 'small', at: [x, -122] });
const btnSuitSort = filter(' ', -172);
const btnSuitIcon = node({ name: 'icon', at: [-124, 4], size: [44, 44] }).with('Sprite');
btnSuitSort.add(btnSuitIcon);
const btnAttrSort = filter(' ', 172);

const stones = list({
  name: 'stones',
  size: [720, 296],
  grid: true,
  gap: 27,
  edge: 16,
  row: 'ui/commonDuel/assets/assetItem',
});
const noneNode = empty('没有空闲的灵石', { at: [0, -77], hidden: true });

const head = node({ name: 'head', size: [720, 0] }, [
  ...places.map(({ btn }) => btn),
  btnSuitSort,
  btnAttrSort,
]);
const root = node({ size: [720, 470] }, [atTop(head), between(stones, 164, 10), noneNode]);
root.with('Widget', { isAlignTop: true, isAlignBottom: true });
export default root.with('HeroStone/UIHeroStonePosPanel', {
  btn1,
  btn2,
  btn3,
  btn4,
  btn5,
  btn6,
  btn7,
  select: places.map(({ chosen }) => chosen.node),
  list: stones,
  noneNode,
  btnSuitSort,
  btnSuitName: labelOf(btnSuitSort),
  btnSuitIcon,
  btnAttrSort,
  btnAttrName: labelOf(btnAttrSort),
});
