import { box, clip, each, fade, picture, sheet } from '../../../../art';
import { type IconTone, iconTones, ink, mix } from '../../../../kit/colours';
import { goldWire, shadow } from '../../../../kit/draw';
import { coinHeap, put } from '../../../../kit/scenery';

const TONES: readonly IconTone[] = ['leaf', 'sky', 'violet'];

/** The ground of a level of stakes. Higher levels have rarer colours and larger heaps of coins. */
const plate = (gear: number) => {
  const tone = TONES[gear - 1];
  const dark = iconTones[tone].at(-1)!;
  return picture(
    [608, 164],
    box(4, 8, 600, 156, 28, ink, shadow(0.4, 5)) +
      box(0, 0, 608, 160, 28, ink) +
      box(4, 4, 600, 152, 24, goldWire) +
      box(8, 8, 592, 144, 20, fade(mix(dark, '#FFFFFF', 0.35), dark, mix(dark, ink, 0.35))) +
      `<g ${clip(box(8, 8, 592, 144, 20, ink))}>${put(490, 150, coinHeap(), 1.2 + gear * 0.32)}</g>`,
    { air: 8 },
  );
};

export default sheet(each('djs_di_0{0}', [1, 2, 3], plate));
