import { button, image, label, states } from '../../../kit';
import { node } from '../../../prefab';
import { costPiece } from './costPiece';
import { column, richLine } from './lines';
import { attrRow } from './pieces';

const ground = image('ui/common/img/power', { at: [0, -22], size: [600, 40] });
const attrTitleLb = node({ name: 'title', at: [0, -22] }).with('RichText', { fontSize: 23 });
const attrLy = column(attrRow(600, true), { name: 'attrs', at: [0, -46] }, 0);
const addTypeLb = richLine(590, { name: 'who', at: [0, -142] });
const attrLb = label({ name: 'attrLb', style: 'body', fontSize: 22, align: 'left', at: [-288, 0] });
const attrValLb = node({ name: 'attrValLb', anchor: [1, 0.5], at: [288, 0] }).with('RichText', {
  fontSize: 22,
});
const extra = node({ name: 'extra', size: [600, 32] }, [attrLb, attrValLb]);
extra.with('BeastExtraRow', { attrLb, attrValLb });
const extraLy = column(extra, { name: 'extras', at: [0, -160] }, 0);
const [costItem1, costItem2] = [costPiece('cost1', [-256, -352]), costPiece('cost2', [-106, -352])];
const btnUp = button('yellow', { name: 'up', text: '升级', width: 300, size: 'large', at: [156, -346] });
const full = label({ name: 'full', text: '已达最高等级', style: 'heading', at: [0, -346] });

const root = node({ size: [720, 480] }, [
  ground,
  attrTitleLb,
  attrLy,
  addTypeLb,
  extraLy,
  costItem1,
  costItem2,
  btnUp,
  full,
]);
const rootState = root.with(
  'StateView',
  states(...[costItem1, costItem2, btnUp].map((of) => ({ of, shown: [true, false] })), {
    of: full,
    shown: [false, true],
  }),
);
export default root.with('BeastEquipLvUpTabUI', {
  rootState,
  attrTitleLb,
  attrLy,
  addTypeLb,
  extraLy,
  costItem1,
  costItem2,
  btnUp,
});
