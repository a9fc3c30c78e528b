import { chip, label, list, panel, popup, sideBySide } from '../../../kit';

const title = label({ name: 'title', style: 'title' });
const topAssetitem = chip({ name: 'money', width: 190, at: [-236, 435] });
const time = label({ name: 'time', style: 'sum', fontSize: 24 });
const rest = sideBySide({ name: 'rest', at: [206, 435], gap: 10 }, [
  label({ text: '刷新', style: 'caption' }),
  time,
]);
const goods = list({
  size: [690, 920],
  at: [0, -60],
  grid: true,
  gap: 2,
  edge: 13,
  row: 'ui/tysys/goodsItem/goodsItem',
});

export default popup(panel({ title, size: [712, 1122] }, [topAssetitem, rest, goods])).with(
  'Honour/UIHonourShop',
  { title, time, topAssetitem, list: goods },
);
