import { assetItem, bar, button, COMMON, image, label, lock, redDot, sideBySide, states } from '../../../kit';
import { call } from '../../../prefab';

const asset = assetItem({ name: 'item', at: [-262, 0], scale: 0.9 });
const desLb = label({ name: 'goal', style: 'heading', fontSize: 25 });
const desVLb = label({ name: 'value', style: 'heading', fontSize: 25 });
const words = sideBySide({ name: 'words', at: [-190, 26], gap: 8 }, [desLb, desVLb]);
words.source.fields.anchor = [0, 0.5];

const prog = bar('experience', { width: 290, at: [-45, -24] });
const curLb = label({ name: 'now', style: 'bar', fontSize: 22, align: 'right', at: [-8, 0] });
const maxLb = label({ name: 'most', style: 'bar', fontSize: 22, align: 'left', at: [8, 0] });
prog.add(curLb, label({ text: '/', style: 'bar', fontSize: 22 }), maxLb);

const at = [222, 0] as const;
const claim = button('green', { name: 'claim', text: 2260008, width: 160, size: 'small', at });
const red = redDot({ at: [76, 30] });
claim.add(red);
const closed = button('disabled', { name: 'closed', text: 2260008, width: 160, size: 'small', at });
closed.add(lock({ at: [66, 26], scale: 0.6 }));
const ahead = label({ name: 'ahead', text: '未达成', style: 'caption', at });
const taken = label({ name: 'taken', text: 500007, style: 'caption', at });

const cell = image(`${COMMON}/row`, { size: [656, 128] }).add(
  asset,
  words,
  prog,
  claim,
  closed,
  ahead,
  taken,
);
const state = cell.with(
  'StateView',
  states(
    { of: ahead, shown: [true, false, false, false] },
    { of: claim, shown: [false, true, false, false] },
    { of: taken, shown: [false, false, true, false] },
    { of: closed, shown: [false, false, false, true] },
  ),
);
const item = cell.with('FundListItem', {
  state,
  asset,
  prog: prog.get('ProgressBar'),
  curLb,
  maxLb,
  desLb,
  desVLb,
  red: red.with('RedNodeComp'),
});
for (const one of [claim, closed]) one.set({ clickEvents: [call(item, 'onClickReward')] });
export default item;
