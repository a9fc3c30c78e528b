import { image, label, SCREENS, touchable } from '../../../../kit';
import { node } from '../../../../prefab';

/** A button that leads to a way to get stronger. */
export default touchable(
  { size: [108, 132] },
  image(`${SCREENS}/entry`, { scale: 1.25, at: [0, 14] }),
  node({ name: 'icon', at: [0, 16], size: [68, 68] }).with('Sprite'),
  label({ name: 'lbway', style: 'entry', fontSize: 22, at: [0, -48] }),
).node;
