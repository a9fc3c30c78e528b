import { ORGAN } from '../../../content/tables/board';
import type { SkeletonSource } from '../../sources';
import type { IconTone } from '../colours';
import { icon, onCells } from '../draw';
import type { Act } from './acts';
import { attachment, partPicture } from './skeleton';
import { timelinesOf } from './timelines';

/**
 * The glyph and the colour of everything that stands on the board besides heroes. Helpful organs shine, harmful
 * ones have odd colours.
 */
const LOOKS: Readonly<Record<keyof typeof ORGAN, readonly [glyph: string, tone: IconTone]>> = {
  gnawer: ['carnivorous-plant', 'leaf'],
  bomb: ['unlit-bomb', 'steel'],
  frog: ['frog', 'leaf'],
  inkfish: ['giant-squid', 'violet'],
  maw: ['venus-flytrap', 'rose'],
  catapult: ['catapult', 'leather'],
  drum: ['drum', 'coral'],
  lantern: ['lantern-flame', 'ember'],
  bell: ['ringing-bell', 'gold'],
  banner: ['vertical-banner', 'coral'],
  censer: ['cauldron', 'copper'],
  mirror: ['mirror-mirror', 'sky'],
  horn: ['hunting-horn', 'parchment'],
  pickaxe: ['war-pick', 'silver'],
  hurricane: ['tornado', 'mint'],
  gossip: ['parrot-head', 'ember'],
  snail: ['snail', 'shell'],
  dummy: ['target-dummy', 'leather'],
  anvil: ['anvil-impact', 'ember'],
  hummingbird: ['hummingbird', 'sky'],
  sundial: ['sundial', 'gold'],
  comet: ['falling-star', 'gold'],
  wheel: ['stone-wheel', 'shell'],
  boulder: ['falling-boulder', 'copper'],
  dynamite: ['dynamite', 'coral'],
  fog: ['fog', 'steel'],
  spider: ['masked-spider', 'violet'],
  worm: ['leeching-worm', 'rose'],
  ghost: ['ghost', 'mint'],
};

const SIZE = 60;
/** Half of the organ's height: the distance from its middle down to its foot, from which it stretches. */
const FOOT = 30;

const ACTS: Readonly<Record<string, Act>> = {
  stand: { length: 1.6, gentle: true, keys: { 0.8: 'hips 0*1.03,.95' } },
  skill: {
    length: 0.7,
    gentle: true,
    keys: {
      0.14: 'hips 0*1.16,.78',
      0.3: 'hips -8@0,14*.92,1.14',
      0.42: 'hips 8@0,10*.94,1.1',
      0.54: 'hips 0*1.12,.86',
    },
  },
};

function organ(name: keyof typeof ORGAN): SkeletonSource {
  const [glyph, tone] = LOOKS[name];
  const edge = SIZE / 2 + 4;
  const drawing = {
    svg: icon(0, -FOOT, SIZE, glyph, tone),
    box: [-edge, -FOOT - edge, edge, edge - FOOT],
  } as const;
  const path = `organs/${name}`;
  return {
    skeleton: {
      bones: [{ name: 'root' }, { name: 'hips', parent: 'root', y: -FOOT }],
      slots: [{ name: 'organ', bone: 'hips', attachment: 'organ' }],
      skins: [{ name: 'default', attachments: { organ: { organ: attachment(path, drawing) } } }],
      animations: Object.fromEntries(Object.entries(ACTS).map(([name, act]) => [name, timelinesOf(act)])),
    },
    parts: onCells({ [path]: partPicture(drawing) }),
  };
}

/** All organs by their number, each in the middle of its piece. */
export const organs = Object.fromEntries(
  (Object.keys(ORGAN) as (keyof typeof ORGAN)[]).map((name) => [ORGAN[name], organ(name)]),
);
