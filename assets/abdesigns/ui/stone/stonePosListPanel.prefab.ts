import { button, COMMON, empty, image, label, labelOf, list } from '../../../kit';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';

/* Free stones, by place and suit. Counts from the middle of the sheet's upper edge; 464 high. */

const SIDE = 84;
const places = Array.from({ length: 7 }, (_, i) => {
  const size = [SIDE, 68] as const;
  const chosen = image(`${COMMON}/tab_on`, { name: 'chosen', size, hidden: i > 0 });
  const sign =
    i < 6
      ? image(`ui/icon/hero_stone_kuang/stone_pos_${i + 1}`)
      : label({ text: '全部', style: 'heading', fontSize: 24 });
  const face = node({ name: `place${i + 1}`, at: [(i - 3) * (SIDE + 13), -46], size }, [
    image(`${COMMON}/tab`, { size }),
    chosen,
    sign,
  ]);
  return { btn: face.with('Button', { pressScale: PRESS_SCALE }), chosen };
});
const [btn1, btn2, btn3, btn4, btn5, btn6, btn7] = places.map(({ btn }) => btn);

const filter = (text: string, x: number) =>
  button('blue', { text, width: 330, size: 'small', at: [x, -122] });
const btnSuitSort = filter(' ', -172);
const btnSuitIcon = node({ name: 'icon', at: [-124, 4], size: [44, 44] }).with('Sprite');
btnSuitSort.add(btnSuitIcon);
const btnAttrSort = filter(' ', 172);

const stones = list({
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
