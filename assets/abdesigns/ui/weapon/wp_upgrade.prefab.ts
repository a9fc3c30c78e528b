import { assetItem, button, COMMON, image, label, SCREENS, sideBySide, slot, states } from '../../../kit';
import { type Handle, node } from '../../../prefab';
import { attributeLine, FOOT_LINE, PLACES, weaponItem, weaponName } from './pieces';

/* The next grade of a weapon: before and after, with the attributes of both and the price below. */

function gradeOf(name: string, x: number): Handle<Components['WeaponItemUp']> {
  const upgradeLvLb = label({ name: 'grade', style: 'sum' });
  const wpAd = weaponItem({ at: [0, 12], scale: 1.4 });
  const skillSp = slot({ name: 'skill', at: [-74, -110], size: [46, 46] });
  const skillLvLb = label({ name: 'skillLevel', style: 'level', align: 'left', at: [-46, -110] });
  const limitLvLb = label({ name: 'limit', style: 'level', align: 'left', at: [74, -110] });
  return node({ name, at: [x, 196] }, [
    image(`${SCREENS}/power`, { name: 'ground', at: [6, -110], size: [232, 46] }),
    image(`${COMMON}/field`, { name: 'sign', at: [0, 118], size: [104, 44] }).add(upgradeLvLb),
    wpAd,
    skillSp,
    skillLvLb,
    label({ text: '等级上限', style: 'round', align: 'left', at: [-14, -110] }),
    limitLvLb,
  ]).with('WeaponItemUp', { upgradeLvLb, skillLvLb, limitLvLb, wpAd, skillSp });
}

const curWeaponUp = gradeOf('now', -158);
const nextWeaponUp = gradeOf('next', 158);
const arrow = image(`${SCREENS}/becomes`, { name: 'arrow', at: [0, 208], scale: 0.7 });
const wpNameUI = weaponName();

const WIDTH = 640;
const attrsNode = node(
  { name: 'values', size: [720, 0] },
  PLACES.map((i) => attributeLine(WIDTH, { name: `value${i}`, at: [0, -40 - i * 42], grows: true })),
);

const conditionComp = assetItem({ name: 'hero', at: [-170, -352], scale: 0.9 });
const starLb = label({ name: 'stars', style: 'sum', fontSize: 24, at: [-170, -424] });
const costsNode = sideBySide({ name: 'costs', at: [90, -368], gap: 32 }, []);
const upgradeBt = button('yellow', {
  name: 'rise',
  text: 200013,
  width: 320,
  size: 'large',
  at: [0, FOOT_LINE + 30],
});
const needs = node({ name: 'needs', size: [720, 0] }, [
  image(`${COMMON}/thread`, { name: 'line', at: [0, -284], size: [WIDTH, 12] }),
  label({ text: '需拥有', style: 'caption', at: [-264, -352] }),
  conditionComp,
  starLb,
  label({ text: '消耗', style: 'caption', at: [-76, -352] }),
  costsNode,
  upgradeBt,
]);
const full = label({ name: 'full', text: '已达最高阶', style: 'heading', at: [0, -400] });

const root = node({ size: [720, 0] }, [curWeaponUp, arrow, nextWeaponUp, wpNameUI, attrsNode, needs, full]);
const stateView = root.with(
  'StateView',
  states(
    ...[arrow, nextWeaponUp, needs].map((of) => ({ of, shown: [true, false] })),
    { of: full, shown: [false, true] },
    {
      of: curWeaponUp,
      at: [
        [-158, 196],
        [0, 196],
      ],
    },
  ),
);

export default root.with('WpUpgradeUI', {
  curWeaponUp,
  nextWeaponUp,
  attrsNode,
  conditionComp,
  starLb,
  costsNode,
  upgradeBt,
  wpNameUI,
  stateView,
});
