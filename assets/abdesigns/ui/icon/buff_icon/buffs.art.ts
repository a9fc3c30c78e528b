import { BUFF } from '../../../../../content/tables/buff';
import { disc, each, fade, picture, sheet } from '../../../../art';
import { type IconTone, ink } from '../../../../kit/colours';
import { icon } from '../../../../kit/draw';

/** The icons of buffs: good ones on green ground, bad ones on red. */
const SIGNS: Readonly<Record<keyof typeof BUFF, readonly [glyph: string, tone: IconTone, good: boolean]>> = {
  strong: ['biceps', 'gold', true],
  firm: ['shield', 'sky', true],
  weak: ['broken-bone', 'paper', false],
  brittle: ['cracked-shield', 'steel', false],
  fast: ['sprint', 'mint', true],
  slow: ['snail', 'leather', false],
  stunned: ['knocked-out-stars', 'gold', false],
  silenced: ['silenced', 'violet', false],
  swallowed: ['sharp-smile', 'leaf', false],
  poisoned: ['poison-bottle', 'leaf', false],
  healing: ['health-increase', 'leaf', true],
  untouchable: ['aura', 'gold', true],
  stubborn: ['heart-shield', 'coral', true],
  burning: ['flame', 'ember', false],
  arrowProof: ['shield-reflect', 'sky', true],
  blessed: ['angel-wings', 'paper', true],
  mighty: ['crossed-swords', 'gold', true],
  sturdy: ['stone-wall', 'steel', true],
  vast: ['mountaintop', 'leather', true],
  elusive: ['imp-laugh', 'coral', true],
  soul: ['ghost', 'violet', true],
  steadfast: ['mountain-climbing', 'copper', true],
  immovable: ['stone-tower', 'steel', true],
  bladeProof: ['broken-axe', 'steel', true],
  bleeding: ['bleeding-wound', 'coral', false],
};
const names = new Map(Object.entries(BUFF).map(([name, id]) => [id, name as keyof typeof BUFF]));

export default sheet(
  each('buff_{0}', [...names.keys()], (id) => {
    const [glyph, tone, isGood] = SIGNS[names.get(id)!];
    const ground = isGood ? fade('#5FA86C', '#1F5E42') : fade('#B0566A', '#5A1F3A');
    return picture(
      [44, 44],
      disc(22, 22, 22, ink) + disc(22, 22, 19, ground) + icon(22, 22, 28, glyph, tone),
    );
  }),
);
