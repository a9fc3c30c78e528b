import { disc, each, picture, sheet } from '../../../../art';
import { ink } from '../../../../kit/colours';
import { glyph, goldWire, tealEnamel } from '../../../../kit/draw';

/** How a hero attacks: near, from behind, far. */
const SIGNS = ['broadsword', 'plain-dagger', 'high-shot'] as const;

const badge = (sign: string) =>
  picture(
    [48, 48],
    disc(24, 24, 24, ink) +
      disc(24, 24, 21, goldWire) +
      disc(24, 24, 17.5, tealEnamel) +
      glyph(24, 24, 25, sign, '#FFF6DC'),
  );

export default sheet(each('cm_attack_tapy_0{0}', [1, 2, 3], (type) => badge(SIGNS[type - 1]!)));
