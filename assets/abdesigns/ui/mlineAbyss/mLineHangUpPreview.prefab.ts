import { label, panel, popup } from '../../../kit';
import { heightOf, rewardGrid } from '../reward/rewardGrid';
import { lineOf } from './idleParts';

/** The possible idle rewards, shown while there is nothing to claim. */
const titleLb = label({ style: 'title' });
const outputGrp = lineOf([], [0, 178]);
const rewardList = rewardGrid([620, heightOf(2)], { name: 'rewards', at: [0, -70], centred: true });
const timeLb = label({ name: 'time', style: 'sum', at: [90, -288] });

const window = panel({ title: titleLb, size: [672, 740] }, [
  label({ text: '每小时产出', style: 'heading', at: [0, 238] }),
  outputGrp,
  label({ text: '可能获得', style: 'heading', at: [0, 118] }),
  rewardList,
  label({ text: '距离可领取', style: 'body', at: [-50, -288] }),
  timeLb,
]);
export default popup(window).with('MLineHangUpUI', { titleLb, outputGrp, timeLb, rewardList });
