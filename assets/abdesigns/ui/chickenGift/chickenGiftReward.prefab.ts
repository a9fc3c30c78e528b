import { button, ceremony, label, reward } from '../../../kit';
import { clip, node } from '../../../prefab';
import { rewardGrid } from '../reward/rewardGrid';

const list = rewardGrid([660, 330], { at: [0, 0], centred: true });
const confirm = button('yellow', { name: 'confirm', text: '收下', size: 'large', width: 280, at: [0, -330] });
const hint = label({ text: '点击空白处关闭', style: 'light', at: [0, -410] });
const content = reward({ text: '小鸡送礼', height: 430, prize: node({ name: 'prize' }) }, [
  list,
  confirm,
  hint,
]);
const show = content.with('ClipPlayer', { clips: [clip('ui/reward/rewardOpen')] });
const sketeton = node({ name: 'chick', at: [0, 290], scale: 1.1 })
  .with('Skeleton')
  .with('SkeletonComponent');

const root = ceremony(node({ size: [720, 1280] }, [content, sketeton]), list.child('taken'));
root.with('ClickOptComp', { optItems: [{ target: confirm.node }] });
export default root.with('ChickenGiftRewardView', { root: content, list, sketeton, show });
