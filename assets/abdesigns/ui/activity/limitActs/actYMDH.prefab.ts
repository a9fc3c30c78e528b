import { FEATHER_SALE } from '../../../../../content/tables/shop';
import { atTop, button, between, countDown, image, label, list, notice, sheetOf } from '../../../../kit';
import { node } from '../../../../prefab';
import { SHEET_TOP } from './actHead';

const titleSp = image('ui/activity/limitActs/img3/feather', {
  name: 'title',
  anchor: [0, 0.5],
  at: [-338, 84],
});
const bannerSp = image('ui/bigBG/feather', { name: 'banner', anchor: [0.5, 0], at: [210, -126] });
const bannerDesSp = image('ui/activity/limitActs/img3/feather_words', { name: 'words', at: [0, 36] });
const time = (text: string, y: number) => {
  const left = countDown({ style: 'amount', align: 'left', at: [-96, y] });
  return [left, label({ text, style: 'light', fontSize: 22, align: 'left', at: [-195, y] })] as const;
};
const [dropCountDown, dropWords] = time('掉落剩余', -8);
const [countDownLb, words] = time('兑换剩余', -44);
const about = notice([430, 136], { name: 'about', at: [-126, -42] }).add(
  bannerDesSp,
  dropWords,
  dropCountDown,
  words,
  countDownLb,
);
const btnShop = button('blue', { name: 'shop', text: '特权礼包', width: 170, size: 'small', at: [250, 0] });
const resourceBar = node({ name: 'money', at: [-230, 0], size: [200, 50] });
const sale = label({
  text: `掉落结束后，全部${FEATHER_SALE / 10}折`,
  style: 'caption',
  align: 'left',
  at: [-112, 0],
});
const row = atTop(node({ name: 'purse', size: [720, 76] }, [resourceBar, sale, btnShop]), 12);
const shopList = list({
  size: [720, 620],
  grid: true,
  gap: 14,
  edge: 16,
  row: 'ui/tysys/goodsItem/goodsItem',
});

const head = atTop(node({ name: 'head', size: [720, 260] }, [bannerSp, titleSp, about]), 84);
const root = node({ size: [720, 1280] }, [sheetOf(between(shopList, 92, 0), SHEET_TOP).add(row), head]);
root.with('Widget', { isAlignTop: true, isAlignBottom: true });
export default root.with('ActYMDHUI', {
  titleSp,
  bannerSp,
  bannerDesSp,
  dropCountDown,
  countDown: countDownLb,
  shopList,
  btnShop,
  resourceBar,
});
