import { button, image, label, sideBySide, slot, states } from '../../../kit';
import { type Handle, node } from '../../../prefab';
import { FOOT_LINE, IMG, weaponItem, weaponName } from './pieces';

/* The random attributes of a weapon, each with a lock that keeps it when the others are drawn again. */

const [WIDTH, HEIGHT] = [656, 64];
const LEFT = -WIDTH / 2;
const AHEAD = '#9A8FB4';

function place(i: number): Handle<Components['WeaponAttr']> {
  const spIcon = slot({ name: 'icon', at: [LEFT + 40, 0], size: [40, 40] });
  const lbName = label({ name: 'name', style: 'itemName', fontSize: 25, align: 'left', at: [LEFT + 76, 0] });
  const lbNum = label({ name: 'value', style: 'number', align: 'right', at: [-LEFT - 100, 0] });
  const lock = 'ui/common/img3/cm_icon_suo';
  const closed = image(`${lock}1`, { name: 'closed', size: [44, 44] });
  const open = image(`${lock}2`, { name: 'open', size: [44, 44] });
  const toG = node({ name: 'lock', at: [-LEFT - 48, 0], size: [88, 76] }, [open, closed]);
  const toggle = toG.with('Toggle', { checkMark: closed.node });
  const row = image(`${IMG}/plate`, { name: `place${i + 1}`, at: [0, -52 - i * 70], size: [WIDTH, HEIGHT] });
  row.add(spIcon, lbName, lbNum, toG);
  const stView = row.with(
    'StateView',
    states(
      { of: spIcon, shown: [true, true, false] },
      { of: toG, shown: [true, true, false] },
      { of: open, shown: [true, false, false] },
      ...[lbName, lbNum].map((of) => ({ of, colour: [null, null, AHEAD] })),
      {
        of: lbNum,
        at: [
          [-LEFT - 100, 0],
          [-LEFT - 100, 0],
          [-LEFT - 24, 0],
        ],
      },
    ),
  );
  return row.with('WeaponAttr', { spIcon, lbName, lbNum, toG: toggle, stView });
}

const wpIconUI = weaponItem();
const wpNameUI = weaponName();
const wpWashAttrs = node({ name: 'places', size: [720, 0] }, [0, 1, 2, 3, 4].map(place));
const hint = label({ text: '洗练会替换没有锁定的属性', style: 'caption', at: [0, -380] });
const costsNode = sideBySide({ name: 'costs', at: [0, -424] }, []);
const foot = { size: 'large', width: 200 } as const;
const viewBt = button('blue', { name: 'list', text: '属性一览', ...foot, at: [-222, FOOT_LINE + 24] });
const autoWashBt = button('blue', { name: 'auto', text: 300026, ...foot, at: [-6, FOOT_LINE + 24] });
const washBt = button('yellow', { name: 'wash', text: 300025, ...foot, at: [212, FOOT_LINE + 24] });

export default node({ size: [720, 0] }, [
  wpIconUI,
  wpNameUI,
  wpWashAttrs,
  hint,
  costsNode,
  viewBt,
  autoWashBt,
  washBt,
]).with('WpWashUI', { wpIconUI, wpWashAttrs, costsNode, viewBt, washBt, autoWashBt, wpNameUI });
