import {
  arrows,
  AS_NEEDED,
  assetItem,
  between,
  chips,
  countBar,
  entry,
  image,
  label,
  LINE,
  list,
  page,
  plaque,
  redDot,
  sheet,
  view,
} from '../../../kit';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';

const figure = node({ name: 'figure', at: [0, 12] })
  .with('Skeleton')
  .with('SkeletonComponent');
const animsNode = node({ name: 'levelUp', at: [0, 110] }).with('ControlAnim', {
  animPath: 'db://assets/abdesigns/ui/achieve/levelup_1.prefab',
});
const lbName = label({ style: 'plaque', size: [230, 40] });
const loReward = node({ name: 'rewards', at: [0, -124], scale: 0.8 }, [
  assetItem({ name: 'assetItem0' }).with('Button', { pressScale: PRESS_SCALE }),
]);
loReward.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 24, alignVertical: true });
const arrowComp = arrows({ width: 660, at: [0, -124] });

const btnChick = entry('ui/icon/sys_icon/sys_71', '小鸡乐园', { at: [0, 0] });
btnChick.add(redDot({ at: [26, 28] }).with('RedNodeComp', { redName: 'achieveChick' }));
const chickRoot = node({ name: 'chick', at: [284, 130] }, [btnChick]);

const name = plaque(lbName, { width: 270, at: [0, -34] });

const spIcon = image('ui/icon/item/money_35', { at: [-306, -48], size: [60, 60] });
const lbDec = label({ style: 'heading', align: 'left', at: [-266, -48] });
const peProgress = countBar('experience', { width: 420, at: [128, -48] });
const rows = list({ size: [688, 470], row: 'ui/task/task_item_day' });

const stage = view({ ground: 'ui/bigBG/ms_bg3', middle: 410 }, [
  figure,
  animsNode,
  name,
  loReward,
  arrowComp,
  chickRoot,
]);

export default page({ title: 7104051, help: 3140033, purse: chips() }, [
  stage,
  sheet({ top: 600 }, [spIcon, lbDec, peProgress]).add(between(rows, 92, 0)),
]).with('AchieveUI', {
  loReward,
  peProgress,
  spIcon,
  lbDec,
  lbName,
  skComp: figure,
  arrowComp,
  leftArrow: arrowComp.child('leftArrow').get('Button'),
  rightArrow: arrowComp.child('rightArrow').get('Button'),
  list: rows,
  animsNode,
  btnChick,
  chickRoot,
});
