import { label, page, tab } from '../../../kit';
import { node } from '../../../prefab';

/* The ranking of the carnival, and the rewards by place. */

const title = label({ name: 'name', text: 3020025, style: 'page' });
const contentNode = node({ name: 'content', size: [720, 1280] });
contentNode.with('Widget', { isAlignTop: true, isAlignBottom: true });
const [reward, rank] = [
  tab('', { name: 'reward', width: 286, at: [-94, -4] }),
  tab('', { name: 'rank', width: 286, at: [200, -4] }),
];
const root = page({ title, foot: [reward, rank] }, [contentNode]);
const btnTab = root.with('Button/UIBtnTab');

export default root.with('SheepRankEntityView', {
  title: title.get('LabelEx'),
  contentNode,
  btnRank: rank.node,
  btnReward: reward.node,
  btnTab,
  btnScale: [reward, rank],
});
