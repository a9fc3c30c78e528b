import {
  assetItem,
  atBottom,
  atTop,
  between,
  button,
  COMMON,
  image,
  item,
  label,
  list,
  listAcross,
  panel,
  popup,
  states,
  touchable,
} from '../../../../kit';

/* Chooses the items of a gift: its places above, the items for the selected place below. */

const light = image(`${COMMON}/tab_on`, { name: 'light', size: [124, 130] });
const place = touchable(
  { name: 'place', size: [124, 130] },
  light,
  item({ name: 'free', quality: 0, scale: 0.9 }).add(image(`${COMMON}/plus`, { scale: 1.3 })),
  assetItem({ name: 'assetItem', scale: 0.9 }),
);
place.with('StateView', states({ of: light, shown: [false, true] }));
const rewardList = listAcross({ size: [600, 136], gap: 12, edge: 8, centred: true, row: place });

const ground = image(`${COMMON}/row`, { name: 'ground', size: [608, 124] });
const mark = image(`${COMMON}/check_off`, { name: 'mark' });
const checkBox = touchable({ name: 'checkBox', at: [256, 0], size: [64, 64] }, mark);
checkBox.with('StateView', states({ of: mark, image: [`${COMMON}/check_on`, `${COMMON}/check_off`] }));
const choice = touchable(
  { name: 'choice', size: [608, 124] },
  ground,
  assetItem({ name: 'assetItem', at: [-236, 0], scale: 0.84 }),
  label({ name: 'nameLb', style: 'heading', align: 'left', at: [-168, 0], size: [380, 40] }),
  checkBox,
);
const chooseList = list({ size: [608, 560], gap: 10, edge: 8, row: choice });
const btnSure = button('yellow', { name: 'btnSure', text: '确定', width: 280, size: 'large' });

export default popup(
  panel({ title: '选择奖励', size: [672, 960], grows: true }, [
    atTop(rewardList, 114),
    between(chooseList, 264, 132),
    atBottom(btnSure, 26),
  ]),
).with('ActCustomizedChooseUI', { btnSure, rewardList, chooseList });
