import {
  AS_NEEDED,
  between,
  chips,
  footTabs,
  image,
  label,
  LINE,
  list,
  page,
  SCREENS,
  sheet,
  sideBySide,
  states,
} from '../../../kit';
import { node, prefab } from '../../../prefab';

const costLayout = chips();
const pageMenu = footTabs(4);
const detailBtnLayout = node({ name: 'shops', anchor: [0, 0.5], at: [-344, -62], size: [480, 72] });
detailBtnLayout.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 7, alignVertical: true });
const resetTimeLb = label({ style: 'sum', fontSize: 24 });
const resetTimeNode = sideBySide({ name: 'reset', at: [236, -62], gap: 10, hidden: true }, [
  label({ text: '刷新', style: 'caption' }),
  resetTimeLb,
]);
const goods = list({ size: [720, 800], grid: true, gap: 14, edge: 16, row: 'ui/tysys/goodsItem/goodsItem' });
const bgSp = image('resources/bg/cm_bg_kt', { name: 'ground' });

const root = page({ title: 7104013, help: 3140036, purse: costLayout, foot: [pageMenu] }, [
  bgSp,
  sheet({ top: 168 }, [image(`${SCREENS}/awning`, { at: [0, 30] }), detailBtnLayout, resetTimeNode]).add(
    between(goods, 106, 0),
  ),
]);
root.with('StateView', states({ of: detailBtnLayout, shown: [true, false] }));
export default root.with('ShopMainView', {
  bgSp,
  resetTimeNode,
  resetTimeLb,
  list: goods,
  costLayout,
  detailBtnLayout,
  pageMenu,
  detailBtnPfb: prefab('ui/shop/shopDetailBtn'),
});
