import {
  assetItem,
  atBottom,
  between,
  button,
  COMMON,
  image,
  label,
  list,
  scene,
  screen,
  sheet,
  touchable,
} from '../../../kit';
import { node } from '../../../prefab';

/* Turns up to six pieces of equipment into notes. */

const places = [0, 1, 2, 3, 4, 5].map((i) => {
  const topAsset = assetItem({ name: 'assetItem' });
  const btn = touchable(
    { name: `place${i + 1}`, at: [((i % 3) - 1) * 150, 104 - Math.floor(i / 3) * 134], size: [116, 116] },
    image('ui/icon/quality/cm_bag_00', { name: 'ground' }),
    image(`${COMMON}/plus`, { name: 'plus' }),
    topAsset,
  );
  return btn.with('EquipCastRefinTopItemView', { topAsset, btn });
});
const stage = scene({ ground: 'ui/equipCast/img/hall', height: 960 }, places);

const rewards = list({
  name: 'gains',
  size: [640, 108],
  at: [0, -104],
  grid: true,
  gap: 16,
  row: 'ui/commonDuel/assets/assetItem',
});
const rewardList = rewards.with('AssetShowList', { scaleItem: 0.82 });
rewards.add(label({ text: '精炼可获得', style: 'heading', fontSize: 25, at: [0, 72] }));
const noReward = label({
  name: 'noReward',
  text: '选择装备，精炼成笔记。装备会被用掉',
  style: 'caption',
  at: [0, -84],
});
const pieces = list({
  name: 'pieces',
  size: [720, 300],
  grid: true,
  gap: 20,
  edge: 14,
  row: 'ui/commonDuel/assets/assetItem',
});
const btnAuto = button('blue', { name: 'auto', text: '自动选择', width: 240, size: 'large', at: [-156, 0] });
const btnDecompose = button('yellow', {
  name: 'refine',
  text: '精炼',
  width: 300,
  size: 'large',
  at: [128, 0],
});

export default screen(
  stage,
  sheet({ height: 634 }, [noReward, rewards]).add(
    between(pieces, 166, 128),
    atBottom(node({ name: 'buttons', size: [720, 104] }, [btnAuto, btnDecompose]), 14),
  ),
).with('EquipCastRefinView', {
  topAsset: places,
  rewardList,
  noReward: noReward.node,
  list: pieces,
  btnAuto,
  btnDecompose,
});
