import {
  AS_NEEDED,
  assetItem,
  button,
  COLUMN,
  dialog,
  image,
  label,
  labelOf,
  popup,
  slot,
  states,
} from '../../../kit';
import { node } from '../../../prefab';
import { IMG, inPairs } from './pieces';

/* The details of a weapon. The height depends on their number. */

const WIDTH = 560;
const LEFT = -WIDTH / 2;

const adc = assetItem({ name: 'weapon', at: [LEFT + 70, 0], scale: 1.1 });
const nameLb = label({ name: 'name', style: 'itemName', fontSize: 30, align: 'left', at: [LEFT + 152, 38] });
const heroLb = label({ name: 'hero', align: 'left', at: [LEFT + 152, 0] });
const powerLb = label({ name: 'power', style: 'sum', align: 'left', at: [LEFT + 152, -38] });
const head = node({ name: 'head', size: [WIDTH, 140] }, [adc, nameLb, heroLb, powerLb]);

const CELL = [WIDTH / 2, 42] as const;
const comAttrsNode = node(
  { name: 'values', size: [WIDTH, 126], anchor: [0.5, 1] },
  [0, 1, 2, 3, 4].map((i) =>
    node({ name: `value${i}`, at: inPairs(i, CELL, 0), size: CELL }, [
      label({ name: 'lb1', align: 'left', at: [14 - CELL[0] / 2, 0] }),
      label({ name: 'lb2', style: 'sum', fontSize: 24, align: 'right', at: [CELL[0] / 2 - 18, 0] }),
    ]),
  ),
);

const perAttr = image(`${IMG}/plate`, { name: 'washed', size: [WIDTH, 60] }).add(
  ...[0, 1, 2, 3, 4].map((i) =>
    node({ name: `place${i + 1}`, size: [WIDTH, 38] }, [
      label({ name: 'lb1', style: 'itemName', fontSize: 24, align: 'left', at: [LEFT + 24, 0] }),
      label({ name: 'lb2', style: 'number', fontSize: 24, align: 'right', at: [-LEFT - 24, 0] }),
    ]),
  ),
);
perAttr.with('Layout', { type: COLUMN, resizeMode: AS_NEEDED, paddingTop: 12, paddingBottom: 12 });

const iconSp = slot({ name: 'icon', at: [LEFT + 36, 0], size: [64, 64] });
const lvLb = label({ name: 'level', style: 'level', at: [LEFT + 36, -30] });
const decLb = node({ name: 'words', anchor: [0, 0.5], at: [LEFT + 84, 0] }).with('RichText', {
  fontSize: 22,
  maxWidth: WIDTH - 84,
});
const skillDec = node({ name: 'skill', size: [WIDTH, 96] }, [iconSp, lvLb, decLb]).with('SkillDecItem', {
  iconSp,
  decLb,
  lvLb,
});

const levelUpBt = button('blue', { name: 'levelUp', text: 300012, width: 220, at: [-122, 0] });
const wearBt = button('yellow', { name: 'wear', text: 300003, width: 220, at: [122, 0] });
const buttons = node({ name: 'buttons', size: [WIDTH, 100] }, [levelUpBt, wearBt]);

const window = dialog({ title: 7104029, size: [WIDTH + 72, 640], close: true }, [
  head,
  comAttrsNode,
  perAttr,
  skillDec,
  buttons,
]);
window.with('LayoutEx', {
  type: COLUMN,
  resizeMode: AS_NEEDED,
  alignHorizontal: true,
  paddingTop: 54,
  paddingBottom: 36,
  spacingY: 12,
});
const root = popup(window);
const rootState = root.with('StateView', states({ of: buttons, shown: [true, true, true, false, false] }));

export default root.with('WpTipUI', {
  comAttrsNode,
  perAttr: perAttr.node,
  skillDec,
  nameLb,
  heroLb,
  powerLb,
  wearBt,
  levelUpBt,
  btnStateLb: labelOf(wearBt),
  adc,
  rootState,
});
