import { button, empty, labelOf, list } from '../../../kit';
import { node } from '../../../prefab';
import { placeButtons } from './places';

/* Free stones, by place and suit. Counts from the middle of the sheet's upper edge; 464 high. */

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
  at: [0, -312],
  grid: true,
  gap: 27,
  edge: 16,
  row: 'ui/commonDuel/assets/assetItem',
});
const noneNode = empty('没有空闲的灵石', { at: [0, -312], hidden: true });

export default node({ size: [720, 0] }, [
  ...places.map(({ btn }) => btn),
  btnSuitSort,
  btnAttrSort,
  stones,
  noneNode,
]).with('HeroStone/UIHeroStonePosPanel', {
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
