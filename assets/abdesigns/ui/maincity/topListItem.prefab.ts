import { countDown, image, label, redDot, SCREENS, slot, touchable } from '../../../kit';
import { node } from '../../../prefab';

const dot = redDot({ at: [26, 30] });
dot.with('RedNodeComp');

/** An icon of the row over the town: an offer or an event, perhaps with the time that it is there. */
export default touchable(
  { size: [88, 112] },
  image(`${SCREENS}/entry`, { at: [0, 14] }),
  slot({ name: 'icon', at: [0, 14], size: [56, 56] }),
  node({ name: 'name_bg', at: [0, -26] }, [label({ name: 'nameLb', style: 'entry', size: [98, 28] })]),
  node({ name: 'timeGrp', at: [0, -48], hidden: true }, [
    countDown({ name: 'countdownLb', style: 'entry', fontSize: 18, colour: '#A6F58C' }),
  ]),
  dot,
).node;
