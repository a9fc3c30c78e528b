import { label } from '../../../kit';
import { node } from '../../../prefab';

const STEP = 32;
const COUNT = 10;

/** A fighter's buffs, in two rows of five. */
export default node(
  {},
  Array.from({ length: COUNT }, (_, i) =>
    node({
      name: `buff${i + 1}`,
      at: [((i % 5) - 2) * STEP, Math.floor(i / 5) * STEP + 8],
      size: [30, 30],
      hidden: true,
    })
      .with('Sprite')
      .add(label({ name: 'Label', style: 'round', fontSize: 20, at: [10, -9] })),
  ),
);
