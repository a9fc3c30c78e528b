import { atBottom, image, lock, redDot, states, touchable } from '../../../kit';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';

const ART = 'ui/duel/pvpimg/img';
const SPEEDS = [1, 2, 3, 4, 8];
const STEP = 96;

/** The button of a speed. All speeds stand above the button that opens them. */
const choice = (label: number, i: number) =>
  touchable(
    { name: `zd_btn_speedUp_x${label}`, at: [0, (i + 1) * STEP] },
    image(`${ART}/zd_btn_speedUp_x${label}`),
    lock({ name: 'Node', at: [26, -22], scale: 0.6, hidden: true }),
  );
const back = image(`${ART}/zd_btn_speedUp_x1`, { name: 'zd_btn_speedUp' }).with('Button', {
  pressScale: PRESS_SCALE,
});
const mark = redDot({ name: 'anim', at: [30, 30], hidden: true });
const column = node({ at: [318, 0], size: [88, 88] }, [...SPEEDS.map(choice), back, mark]);

export default atBottom(column, 170).with(
  'StateView',
  states({ of: mark, at: SPEEDS.map((_, i) => [30, 30 + (i + 1) * STEP] as const) }),
);
