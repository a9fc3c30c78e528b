import { COMMON, image, label, notice } from '../../../kit';
import { node } from '../../../prefab';

/* The heroes who dig, above the board, each with the number of boxes found. */

const PITCH = 196;

const icons = [0, 1, 2].map((i) =>
  node({ name: `digger${i + 1}`, at: [(i - 1) * PITCH - 42, 4], size: [84, 84] }).with('Sprite'),
);
const nums = [0, 1, 2].map((i) =>
  label({ name: `boxes${i + 1}`, text: '0', style: 'number', fontSize: 34, at: [(i - 1) * PITCH + 44, 0] }),
);
const lines = [-0.5, 0.5].map((i) =>
  image(`${COMMON}/bar_thin`, { at: [i * PITCH, 0], size: [60, 4], angle: 90, opacity: 110 }),
);

export default notice([620, 104])
  .add(...lines, ...icons, ...nums)
  .with('xiaoXiao/UIRuinExplorersInfo', {
    icons,
    nums,
  });
