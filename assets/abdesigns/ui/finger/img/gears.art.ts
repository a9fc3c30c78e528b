import { box, each, fade, picture, sheet } from '../../../../art';
import { type IconTone, iconTones, ink, mix } from '../../../../kit/colours';
import { goldWire, icon, shadow } from '../../../../kit/draw';

const TONES: readonly IconTone[] = ['leaf', 'sky', 'violet'];

/** The ground of a gear: the more coins, the rarer its enamel. */
const plate = (tone: IconTone) => {
  const dark = iconTones[tone].at(-1)!;
  return picture(
    [608, 164],
    box(4, 8, 600, 156, 28, ink, shadow(0.4, 5)) +
      box(0, 0, 608, 160, 28, ink) +
      box(4, 4, 600, 152, 24, goldWire) +
      box(8, 8, 592, 144, 20, fade(mix(dark, '#FFFFFF', 0.35), dark, mix(dark, ink, 0.35))) +
      icon(300, 80, 130, 'two-coins', [mix(dark, '#FFFFFF', 0.25), dark], { shadow: false, rim: 0 }),
    { air: 8 },
  );
};

export default sheet(each('djs_di_0{0}', [1, 2, 3], (gear) => plate(TONES[gear - 1]!)));
