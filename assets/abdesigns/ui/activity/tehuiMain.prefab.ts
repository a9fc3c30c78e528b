import { between, COMMON, image, label, list, notice, sheet, states, tabDot, touchable } from '../../../kit';
import { node } from '../../../prefab';

const SIZE = [212, 72] as const;
const NAMES = ['每日', '每周', '每月'];

const tabs = NAMES.map((text, i) => {
  const face = image(`${COMMON}/tab`, { size: SIZE });
  const [rest, on] = [label({ text, style: 'tab' }), label({ text, style: 'tabOn' })];
  const tab = touchable({ name: `tab${i + 1}`, at: [(i - 1) * 222, -56], size: SIZE }, face, rest, on);
  tab.add(tabDot(`tehuiTab${i + 1}`, SIZE));
  tab.with(
    'StateView',
    states(
      { of: face, image: [`${COMMON}/tab`, `${COMMON}/tab_on`] },
      { of: rest, shown: [true, false] },
      { of: on, shown: [false, true] },
    ),
  );
  return tab;
});
const [btnDay, btnWeek, btnMonth] = tabs.map((tab) => tab.node);

const txtSp1 = image('ui/activity/tehui/img/fldt_th_word_day2', { name: 'title', at: [-150, 12] });
const txtSp2 = image('ui/activity/tehui/img/fldt_th_word_day02', { name: 'words', at: [-150, -44] });
const countDownLb = label({ name: 'left', style: 'light', fontSize: 22, at: [206, -48] });
const banner = notice([688, 150], { at: [0, 98] }).add(
  txtSp1,
  txtSp2,
  image('ui/common/img/chest', { at: [206, 30], scale: 0.6 }),
  countDownLb,
);
const offers = list({ size: [688, 700], gap: 8, edge: 6, row: 'ui/activity/tehuiItem' });

const root = node({ size: [720, 1280] }, [
  sheet({ top: 270 }, [banner, ...tabs]).add(between(offers, 104, 0)),
]);
root.with('Widget', { isAlignTop: true, isAlignBottom: true });
export default root.with('TeHuiUI', {
  btnDay,
  btnWeek,
  btnMonth,
  list: offers,
  countDownLb,
  txtSp1,
  txtSp2,
});
