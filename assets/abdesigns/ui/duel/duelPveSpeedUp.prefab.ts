import { atBottom, image, redDot, SCREENS, states, touchable } from '../../../kit';
import { node } from '../../../prefab';

const ART = 'ui/duel/pveImg';
const SPEEDS = [1, 2, 3];
const STEP = 96;

/** The button of a speed. All speeds stand above the button that opens them. */
const choice = (label: number, i: number) =>
  touchable(
    { name: `zd_btn_speedUp_x${label}`, at: [0, (i + 1) * STEP] },
    image(`${SCREENS}/round_speed`),
    image(`${ART}/btn_hc_x${label}`, { name: `hc_btn_fonts_x${label}`, at: [0, -16], scale: 0.7 }),
  );
const back = touchable(
  { name: 'zd_btn_speedUp' },
  image(`${SCREENS}/round_speed`),
  image(`${ART}/btn_hc_x1`, { name: 'hc_btn_fonts', at: [0, -16], scale: 0.7 }),
);
const mark = redDot({ name: 'anim', at: [30, 30], hidden: true });

const column = node({ at: [312, 0], size: [88, 88] }, [...SPEEDS.map(choice), back, mark]);

export default atBottom(column, 16).with(
  'StateView',
  states({
    of: mark,
    at: [
      [30, 30],
      [30, 30 + 2 * STEP],
      [30, 30 + 3 * STEP],
    ],
  }),
);
