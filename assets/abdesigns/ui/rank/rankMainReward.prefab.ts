import { atBottom, between, button, empty, label, list, sheet } from '../../../kit';
import { node } from '../../../prefab';
import { rankRewardItem } from './rankRewardItem';

/* The milestones of a ranking with their rewards. */

const rows = list({ size: [720, 900], edge: 16, row: rankRewardItem() });
const btn = button('yellow', { name: 'all', text: '一键领取', width: 320, size: 'large' });
const nothing = empty('这个榜单没有里程碑奖励', { hidden: true });
const rule = label({ text: '只要有一位玩家达成，所有人都可以领取', style: 'caption', at: [0, -28] });
const root = node({ size: [720, 1280] }, [
  sheet({ top: 104 }, [rule]).add(between(rows, 46, 126), atBottom(btn, 16), nothing),
]);
root.with('Widget', { isAlignTop: true, isAlignBottom: true });
export default root.with('Rank/UIRankRewardMain', { list: rows, btn, nothing });
