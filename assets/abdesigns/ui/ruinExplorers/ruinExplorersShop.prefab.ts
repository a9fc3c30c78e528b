import {
  between,
  chips,
  image,
  label,
  list,
  page,
  redDot,
  scene,
  SCREENS,
  sheet,
  tabs,
  tabsOf,
} from '../../../kit';
import { node } from '../../../prefab';
import { PLACE } from './parts';

/* The shop for coins from the ruins. It has few offers, so the ruins are shown above them. */

const WIDTH = 480;

const kinds = tabs(['遗迹商店', '秘宝阁'], { name: 'shops', width: WIDTH, at: [-104, -62] });
const uiBtnTabItem = tabsOf(kinds);
for (const one of uiBtnTabItem) {
  const dot = redDot({ at: [WIDTH / 4 - 14, 26] });
  dot.with('RedNodeComp');
  one.add(dot);
}
// reversed, so that the first tab is drawn above the others
kinds.source.children.reverse();

const countdown = node({ name: 'daily', at: [250, -62] }, [label({ text: '每日刷新', style: 'caption' })]);
const goods = list({ size: [720, 500], grid: true, gap: 14, edge: 16, row: 'ui/tysys/goodsItem/goodsItem' });

const ground = image(PLACE, { name: 'ground' });
const purse = chips();
const root = page({ title: '遗迹商店', purse, scene: scene({ ground, height: 770 }, []) }, [
  sheet({ height: 612 }, [image(`${SCREENS}/awning`, { at: [0, 30] }), kinds, countdown]).add(
    between(goods, 106, 0),
  ),
]);
export default root.with('RuinExplorers/UIRuinExplorersShopEntry', {
  resourcesBar: root.with('ResourceBarsComp', { parentNode: purse, compList: [] }),
  list: goods,
  countdown,
  uiBtnTab: kinds.get('Button/UIBtnTab'),
  uiBtnTabItem,
  ground,
});
