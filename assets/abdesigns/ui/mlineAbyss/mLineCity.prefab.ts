import {
  AS_NEEDED,
  button,
  COMMON,
  image,
  label,
  LINE,
  panel,
  popup,
  SCREENS,
  sideBySide,
  states,
  touchable,
} from '../../../kit';
import { node } from '../../../prefab';
import { heightOf, rewardGrid } from '../reward/rewardGrid';

/* The enemies at a pass, and the rewards for it. */

const titleLb = label({ style: 'title' });
const skeView = node({ name: 'figure' }).with('Skeleton').with('SkeletonComponent');
const boss = node({ name: 'boss', at: [0, 108] }, [skeView]);
const stage = image(`${SCREENS}/paper_rays`, { name: 'light', at: [0, 182], size: [400, 400] });

const rewardsTitle = label({ text: '首通奖励', style: 'heading', at: [0, 62] });
const listReward = rewardGrid([620, heightOf(1)], { name: 'rewards', at: [0, -54], centred: true });

const outputsTitle = label({ text: '挂机收益', style: 'heading', at: [0, -174] });
const outputs = node({ name: 'outputs', at: [0, -232], size: [608, 56] });
outputs.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 8 });

// the conditions for a pass of the abyss

const condition = (words: string) =>
  node({ name: 'condition', size: [196, 88] }, [
    image(`${COMMON}/field`, { size: [190, 84] }),
    label({ name: 'where', text: words, style: 'caption', at: [0, 18] }),
    label({ name: 'conditionLb', style: 'sum', fontSize: 26, at: [0, -16] }),
    image(`${COMMON}/check_on`, { name: 'assetItem6', at: [76, 20], scale: 0.7, hidden: true }),
  ]);
const conditionNode = node({ name: 'conditions', at: [0, -254], size: [608, 88] }, [
  condition('角色等级'),
  condition('通关'),
  condition('上一关'),
]);
conditionNode.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 12, alignVertical: true });
const conditionBtn = touchable(
  { name: 'more', at: [0, -176], size: [200, 40] },
  label({ text: '解锁条件', style: 'heading' }),
  image(`${SCREENS}/round_help`, { at: [82, 0], scale: 0.5 }),
);

const btnEmbattle = button('blue', { name: 'lineup', text: '布阵', width: 220, hidden: true });
const btnSure = button('yellow', { name: 'sure', text: '确定', width: 220 });
const sureLb = btnSure.child('Label').with('LabelEx', { languageID: 70010 });
const buttons = sideBySide({ name: 'actions', at: [0, -366] }, [btnEmbattle, btnSure]);

const window = panel({ title: titleLb, help: 3140001, size: [672, 960] }, [
  stage,
  boss,
  rewardsTitle,
  listReward,
  outputsTitle,
  outputs,
  conditionNode,
  conditionBtn,
  buttons,
]);
const root = popup(window);
const state = root.with('StateView', states({ of: btnEmbattle, shown: [false, true] }));
const stateView = root.with(
  'StateView',
  states(
    { of: outputs, shown: [true, false] },
    { of: outputsTitle, shown: [true, false] },
    { of: conditionNode, shown: [false, true] },
    { of: conditionBtn, shown: [false, true] },
    { of: window.child('help').get('HelpComonent'), help: [3140001, 3140005] },
  ),
);

export default root.with('MLineCityUI', {
  titleLb,
  skeView,
  listReward,
  state,
  btnSure,
  sureLb,
  btnEmbattle,
  outputGrp: outputs,
  stateView,
  conditionNode,
  conditionBtn,
});
