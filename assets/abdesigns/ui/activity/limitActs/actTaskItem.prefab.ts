import { button, COMMON, image, label, redDot, states } from '../../../../kit';
import { node } from '../../../../prefab';
import { tick } from '../../task/taskRow';
import { slotLine } from './slotLine';

/* A task of an activity. */

const SIZE = [688, 164] as const;

const ground = image(`${COMMON}/row`, { name: 'bg', size: SIZE });
const descLb = label({ name: 'descLb', style: 'heading', align: 'left', at: [-324, 50], size: [480, 36] });
const progLb = label({ name: 'progLb', style: 'sum', fontSize: 24, anchor: [1, 0.5], at: [324, 50] });
const ly = node({ name: 'ly' }, [descLb, progLb]);
const btnGet = button('green', { name: 'btnGet', text: 2260008, width: 150, size: 'small', at: [248, -24] });
const dot = redDot({ at: [70, 30] });
dot.with('RedNodeComp');
btnGet.add(dot);
const reset = button('blue', {
  name: 'reset_btn',
  text: '重选',
  width: 110,
  size: 'small',
  at: [112, -24],
  scale: 0.8,
});
const taken = tick({ at: [248, -24] });

const row = node({ size: SIZE }, [ground, ly, slotLine('content', [-324, -24]), btnGet, reset, taken]);
export default row.with(
  'StateView',
  states(
    { of: ground, image: [`${COMMON}/row`, `${COMMON}/row_on`, `${COMMON}/row`] },
    { of: btnGet, shown: [true, true, false], usable: [false, true, false] },
    { of: btnGet.get('Sprite'), grey: [true, false, false] },
    { of: taken, shown: [false, false, true] },
  ),
);
