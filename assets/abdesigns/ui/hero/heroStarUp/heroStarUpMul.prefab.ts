import { button, COMMON, image, label, list, panel, popup, SCREENS, sideBySide } from '../../../../kit';
import { PRESS_SCALE } from '../../../../kit/pieces/touch';
import { node } from '../../../../prefab';
import { heroCard, line } from '../growth';

/* Several upgrades to the next star at once, each with the heroes that it consumes. */

const WIDTH = 608;
const HEIGHT = 168;
/** The size of all cards: three heroes as material still fit beside the other two. */
const SCALE = 0.57;

const [curNode, nextNode] = [
  heroCard({ name: 'now', at: [-248, 0], scale: SCALE }),
  heroCard({ name: 'then', at: [-122, 0], scale: SCALE }),
];
const costLayout = line(heroCard({ name: 'material' }), {
  name: 'costs',
  at: [78, -13],
  height: 206,
  gap: 8,
});
costLayout.set({ scale: SCALE });
const hookNode = image(`${COMMON}/check_on`, { name: 'tick' });
const box = image(`${COMMON}/check_off`, { name: 'box', at: [262, 0] }).add(hookNode);
const row = image(`${COMMON}/row`, { size: [WIDTH, HEIGHT] }).add(
  curNode,
  image(`${SCREENS}/becomes`, { at: [-185, 0], scale: 0.45 }),
  nextNode,
  label({ text: '消耗', style: 'body', fontSize: 22, at: [78, 63] }),
  costLayout,
  box,
);
const selectBtn = row.with('Button', { pressScale: PRESS_SCALE });
row.with('HeroStarUpMulItem', {
  curNode: curNode.node,
  nextNode: nextNode.node,
  costLayout,
  hookNode: hookNode.node,
  selectBtn,
});

const rows = list({ size: [624, 770], at: [0, 8], row });
const [curLb, maxLb] = [label({ style: 'sum' }), label({ style: 'sum' })];
const counts = sideBySide({ name: 'counts', at: [-170, -440], gap: 4 }, [
  label({ text: '已选择', style: 'body' }),
  curLb,
  label({ text: '/', style: 'sum' }),
  maxLb,
]);
const confirmBtn = button('yellow', { name: 'confirm', text: 200019, width: 280, at: [130, -440] });

export default popup(
  panel({ title: '一键升星', help: 3140011, size: [672, 1040] }, [
    rows,
    node({ name: 'foot' }, [counts, confirmBtn]),
  ]),
).with('HeroStarUpMulView', { list: rows, curLb, maxLb, confirmBtn });
