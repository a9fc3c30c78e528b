import { AS_NEEDED, bar, button, COLUMN, COMMON, image, label, labelOf, slot, states } from '../../../kit';
import { textColours } from '../../../kit/colours';
import { node } from '../../../prefab';
import { flash, FOOT_LINE, inPairs, PLACES, weaponItem, weaponName } from './pieces';

/* The six attributes of a weapon with their levels, and the price of the next levels. */

const CELL = [338, 110] as const;
const FACE = [330, 102] as const;
const LEFT = -FACE[0] / 2;
const TOP = -18;

const level = (i: number) => {
  const lvPb = bar('power', { name: 'bar', width: 224, size: 'small', at: [40, -20] });
  const iconSp = slot({ name: 'icon', at: [LEFT + 46, 0], size: [56, 56] });
  const anim = flash(FACE, { name: 'light' });
  return node({ name: `attr${i}`, at: inPairs(i, CELL, TOP), size: FACE }, [
    image(`${COMMON}/row`, { name: 'ground', size: FACE }),
    anim,
    iconSp,
    lvPb,
  ]).with('WeaponPAttrUI', { lvPb, iconSp, anim, lvLb: lvPb.child('num').get('Label') });
};

const attribute = (i: number) => {
  const lbName = label({ name: 'name', align: 'left', at: [LEFT + 88, 20], size: [142, 36] });
  const lbNum = label({ name: 'value', style: 'sum', fontSize: 25, align: 'right', at: [-LEFT - 14, 20] });
  const gain = label({ name: 'up_lb', style: 'number', colour: textColours.enoughOnDark, align: 'right' });
  return node({ name: `value${i}`, at: inPairs(i, CELL, TOP), size: FACE }, [
    flash(FACE, { name: 'weapon_attr_sg' }),
    lbName,
    lbNum,
    node({ name: 'node_up', at: [-LEFT - 8, 50], hidden: true }, [gain]),
  ]).with('WeaponAttr1', { lbName, lbNum });
};

const wpIconUI = weaponItem();
const wpNameUI = weaponName();
const lvAttrsNode = node({ name: 'levels', size: [720, 0] }, PLACES.map(level));
const attrsNode = node({ name: 'values', size: [720, 0] }, PLACES.map(attribute));

/** The price above a button. */
function costs(name: string, x: number) {
  const column = node({ name, at: [x, -420], size: [206, 0] });
  column.with('Layout', { type: COLUMN, resizeMode: AS_NEEDED, alignHorizontal: true, spacingY: 2 });
  return column;
}
const [ONCE, OFTEN] = [-162, 126];
const costsNode = costs('costs', ONCE);
const costsForMoreNode = costs('costsForMore', OFTEN);
const oneStrengthBt = button('blue', {
  name: 'once',
  text: '升1级',
  width: 240,
  size: 'large',
  at: [ONCE, FOOT_LINE + 8],
});
const tenStrengthBt = button('yellow', {
  name: 'often',
  width: 300,
  size: 'large',
  at: [OFTEN, FOOT_LINE + 8],
});
const goUpgradeBt = button('yellow', {
  name: 'toGrade',
  text: '前往突破',
  width: 320,
  size: 'large',
  at: [0, FOOT_LINE + 24],
});
const rest = label({ name: 'rest', text: '等级已达上限，突破后可继续提升', at: [0, -424] });
const full = label({ name: 'full', text: '已达最高等级', style: 'heading', at: [0, -440] });

const root = node({ size: [720, 0] }, [
  wpIconUI,
  wpNameUI,
  lvAttrsNode,
  attrsNode,
  costsNode,
  costsForMoreNode,
  oneStrengthBt,
  tenStrengthBt,
  goUpgradeBt,
  rest,
  full,
]);
const only = (state: number) => [0, 1, 2].map((one) => one === state);
const state = root.with(
  'StateView',
  states(
    ...[costsNode, costsForMoreNode, oneStrengthBt, tenStrengthBt].map((of) => ({ of, shown: only(0) })),
    ...[goUpgradeBt, rest].map((of) => ({ of, shown: only(1) })),
    { of: full, shown: only(2) },
  ),
);

export default root.with('WpLevelUpUI', {
  attrsNode,
  lvAttrsNode,
  costsNode,
  costsForMoreNode,
  oneStrengthBt,
  tenStrengthBt,
  goUpgradeBt,
  wpNameUI,
  wpIconUI,
  lbXTime: labelOf(tenStrengthBt),
  state,
});
