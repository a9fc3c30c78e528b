import { sheet } from '../../../../art';
import type { IconTone } from '../../../../kit/colours';
import { iconPicture } from '../../../../kit/draw';

/** The glyphs of equipment by slot (hats, weapons, shoes, clothes), each from the lowest tier to the highest. */
const SHAPES = [
  [
    'hood',
    'brodie-helmet',
    'light-helm',
    'viking-helmet',
    'visored-helm',
    'crested-helmet',
    'horned-helm',
    'overlord-helm',
    'black-knight-helm',
    'imperial-crown',
  ],
  [
    'wood-axe',
    'broadsword',
    'battle-axe',
    'piercing-sword',
    'war-axe',
    'rune-sword',
    'crescent-staff',
    'relic-blade',
    'thunder-blade',
    'energy-sword',
  ],
  [
    'sandal',
    'leather-boot',
    'tabi-boot',
    'boots',
    'metal-boot',
    'greaves',
    'fur-boot',
    'steeltoe-boots',
    'walking-boot',
    'wingfoot',
  ],
  [
    'shirt',
    'leather-armor',
    'chain-mail',
    'breastplate',
    'scale-mail',
    'chest-armor',
    'layered-armor',
    'spiked-armor',
    'cape-armor',
    'robe',
  ],
];
const TONES: IconTone[] = [
  'parchment',
  'leather',
  'copper',
  'steel',
  'silver',
  'sky',
  'gold',
  'ember',
  'violet',
  'mint',
];

export default sheet(
  Object.fromEntries(
    SHAPES.flatMap((shapes, place) =>
      shapes.map((shape, tier) => [`equip_${(place + 1) * 100 + tier + 1}`, iconPicture(shape, TONES[tier])]),
    ),
  ),
);
