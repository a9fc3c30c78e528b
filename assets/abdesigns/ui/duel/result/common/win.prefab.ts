import { button, label, states } from '../../../../../kit';
import { node } from '../../../../../prefab';
import { heightOf, rewardGrid } from '../../../reward/rewardGrid';

/** The part below the best hero after a won fight: the place of the fight, the rewards, and the next fight. */
const titleLb = label({ style: 'page', at: [0, 108] });
const infoLb = label({ style: 'light', at: [0, 66] });
const rewardList = rewardGrid([660, heightOf(2)], { name: 'rewards', at: [0, -112], centred: true });
const noRewardTip = label({ style: 'light', at: [0, -100], hidden: true });
const leftBt = button('blue', { text: '返回', size: 'large', width: 216 });
/** The tutorial finds the button by this name. */
const wayOut = node({ name: 'btnGreen', at: [-124, -372], size: [216, 88] }, [leftBt]);
const rightBt = button('yellow', { text: '下一关', size: 'large', width: 216, at: [124, -372] });

const content = node({ name: 'content' }, [titleLb, infoLb, rewardList, noRewardTip]);
const root = node({}, [content, wayOut, rightBt]);
const replayState = root.with('StateView', states({ of: content, shown: [true, false] }));
const rewardState = root.with(
  'StateView',
  states({ of: rewardList.node, shown: [true, false] }, { of: noRewardTip, shown: [false, true] }),
);
const [side, middle] = [
  [-124, -372],
  [0, -372],
] as const;
const buttonState = root.with(
  'StateView',
  states({ of: rightBt, shown: [true, false] }, { of: wayOut, at: [side, middle] }),
);

export default root.with('WinComp', {
  replayState,
  rewardState,
  buttonState,
  titleLb,
  infoLb,
  rewardList,
  noRewardTip,
  leftBt,
  rightBt,
});
