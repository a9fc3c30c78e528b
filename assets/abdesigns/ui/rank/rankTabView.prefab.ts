import { label, page, redDot } from '../../../kit';
import { tab } from '../../../kit/pieces/choices';
import { node } from '../../../prefab';

/* Two pages with rankings, with their tabs in the foot. */

const title = label({ name: 'name', text: 3020025, style: 'page' });
const contentNode = node({ name: 'content', size: [720, 1280] });
contentNode.with('Widget', { isAlignTop: true, isAlignBottom: true });
const botLb = label({ name: 'line', style: 'light', align: 'right', at: [340, -52], hidden: true });

const red = redDot({ at: [134, 28], hidden: true });
const [reward, rank] = [
  tab('', { name: 'reward', width: 286, at: [-94, -4] }),
  tab('', { name: 'rank', width: 286, at: [200, -4] }),
];
reward.add(red);
const root = page({ title, head: [botLb], foot: [reward, rank] }, [contentNode]);
const btnTab = root.with('Button/UIBtnTab');

export default root.with('Rank/UIRankTabView', {
  title: title.get('LabelEx'),
  contentNode,
  botLb,
  btnRank: rank.node,
  btnReward: reward.node,
  redRewardNode: red.node,
  btnTab,
  btnScale: [reward, rank],
});
