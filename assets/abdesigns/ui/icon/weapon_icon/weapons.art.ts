import { sheet } from '../../../../art';
import type { IconTone } from '../../../../kit/colours';
import { iconPicture } from '../../../../kit/draw';

/** The icons of heroes' own weapons, by the family of the hero. */
const WEAPONS: Record<number, [icon: string, tone: IconTone]> = {
  4: ['broadsword', 'gold'],
  8: ['trident', 'sky'],
  12: ['battle-axe', 'copper'],
  16: ['thunder-blade', 'violet'],
  20: ['flaming-claw', 'ember'],
};

export default sheet(
  Object.fromEntries(
    Object.entries(WEAPONS).flatMap(([hero, [icon, tone]]) => [
      [`sq_${hero}`, iconPicture(icon, tone, 110)],
      [`sq_s_${hero}`, iconPicture(icon, tone)],
    ]),
  ),
);
