import { image, label, states } from '../../../kit';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { clip, node } from '../../../prefab';

/* One of the three cards. */

const RUN = 'ui/chickenRun/img';
const SIZE = [200, 256] as const;
const back = image(`${RUN}/xjkp_di_01`, { name: 'back', scale: 1.24 });
const titleLb = label({ name: 'title', style: 'heading', fontSize: 28, at: [0, 0], size: [170, 40] });
const decLb = label({ name: 'words', style: 'caption', fontSize: 22, at: [0, -24], wrap: 160 });
const face = image(`${RUN}/xjkp_di_02`, { name: 'face', scale: 1.24 });
const words = node({ name: 'text' }, [
  image('ui/chickenRun/img/feather', { at: [0, 58], size: [72, 72] }),
  titleLb,
  decLb,
]);
const root = node({ size: SIZE }, [back, face, words]);
root.with('Button', { pressScale: PRESS_SCALE });
const state = root.with(
  'StateView',
  states(
    { of: back, shown: [true, false] },
    { of: face, shown: [false, true] },
    { of: words, shown: [false, true] },
  ),
);
const ani = root.with('ClipPlayer', { clips: [clip('ui/chickenRun/ani/divin_card')] });
export default root.with('ChickenRunDivinCard', { ani, state, titleLb, decLb });
