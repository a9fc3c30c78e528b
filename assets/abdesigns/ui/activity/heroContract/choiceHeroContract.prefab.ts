import {
  atBottom,
  atTop,
  between,
  button,
  COMMON,
  image,
  list,
  panel,
  popup,
  states,
  touchable,
} from '../../../../kit';
import { node } from '../../../../prefab';
import { heroPlace, rings } from './pair';

/* Chooses the hero who vouches for a guest hero. */

const own = heroPlace('own', '担保的英雄', [-150, 0]);
const guest = heroPlace('qyHero', '契约英雄', [150, 0]);
const plus = touchable(
  { name: 'choose', at: [-150, 0], size: [139, 139] },
  image('ui/icon/quality/cm_bag_00', { size: [139, 139] }),
  image(`${COMMON}/plus`, { scale: 1.4 }),
);
const pair = node({ name: 'pair', size: [600, 190] }, [
  own.item,
  own.words,
  plus,
  rings([0, 0]),
  guest.item,
  guest.words,
]);

const heroList = list({
  name: 'list',
  size: [632, 560],
  grid: true,
  gap: [9, 24],
  edge: 8,
  row: 'ui/commonDuel/assets/assetItem',
  selects: true,
});
const clickQyBtn = button('yellow', { name: 'confirm', text: 70010, width: 300, size: 'large' });

const window = panel({ title: '选择英雄', size: [672, 1000], grows: true }).add(
  atTop(pair, 116),
  between(heroList, 330, 140),
  atBottom(clickQyBtn, 36),
);
const root = popup(window);
const stateUI = root.with(
  'StateView',
  states({ of: plus, shown: [true, false] }, { of: own.item, shown: [false, true] }),
);
export default root.with('ChoiceHeroContractUI', {
  heroList,
  choiceHeroComp: own.item,
  qyHeroComp: guest.item,
  choiceHeroBtn: plus,
  clickQyBtn,
  stateUI,
});
