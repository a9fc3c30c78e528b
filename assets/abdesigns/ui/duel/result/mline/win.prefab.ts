import { AS_NEEDED, button, label, LINE, notice, slot, states } from '../../../../../kit';
import { node } from '../../../../../prefab';
import { heightOf, rewardGrid } from '../../../reward/rewardGrid';

/** The place of the back button: left of the other button, or alone in the middle. */
const [LEFT, MIDDLE] = [
  [-124, -394],
  [0, -394],
] as const;

const titleLb = label({ style: 'page', at: [0, 108] });
const infoLb = label({ style: 'light', at: [0, 66] });
const rewardList = rewardGrid([660, heightOf(2)], { name: 'rewards', at: [0, -112], centred: true });

const output = notice([160, 48]).add(
  slot({ name: 'spicon', at: [-54, 0], size: [36, 36] }),
  label({ name: 'lbtime', style: 'amount', fontSize: 22, align: 'left', at: [-30, 0], size: [92, 32] }),
);
const outputs = node({ name: 'outputs', at: [0, -314], size: [640, 48] }, [output]);
const infoLo = outputs.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 10 });

const leftBt = button('blue', { text: '返回', size: 'large', width: 216 });
/** The tutorial finds the button by this name. */
const wayOut = node({ name: 'btnGreen', at: LEFT, size: [216, 88] }, [leftBt]);
const rightBt = button('yellow', { text: '下一关', size: 'large', width: 216, at: [124, -394] });
const frdListParent = node({ name: 'friends', at: [0, -528] });

const root = node({}, [titleLb, infoLb, rewardList, outputs, wayOut, rightBt, frdListParent]);
const look = root.with(
  'StateView',
  states(
    { of: rightBt, shown: [true, false, null, true, false] },
    { of: wayOut, at: [LEFT, MIDDLE, null, LEFT, MIDDLE] },
    { of: frdListParent, shown: [true, true, null, false, false] },
  ),
);

export default root.with('MlineWinComp', {
  titleLb,
  infoLb,
  rewardList,
  leftBt,
  rightBt,
  infoLo,
  frdListParent,
  look,
});
