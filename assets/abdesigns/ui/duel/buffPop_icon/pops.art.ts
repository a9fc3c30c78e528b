import { BuffBubble } from '../../../../../src/battle/engine/defs/BuffBubble';
import { box, each, fade, picture, sheet } from '../../../../art';
import { type IconTone, iconTones, ink } from '../../../../kit/colours';
import { icon, lettering } from '../../../../kit/draw';

/** What the bubbles say: a sign and a word, on red ground if it is bad for the fighter, else on green. */
const BUBBLES: Readonly<
  Record<BuffBubble, readonly [glyph: string, word: string, tone: IconTone, good?: true]>
> = {
  [BuffBubble.stunned]: ['knocked-out-stars', '眩晕', 'gold'],
  [BuffBubble.silenced]: ['silenced', '沉默', 'violet'],
  [BuffBubble.poisoned]: ['poison-bottle', '中毒', 'leaf'],
  [BuffBubble.burning]: ['flame', '燃烧', 'ember'],
  [BuffBubble.bleeding]: ['bleeding-wound', '流血', 'coral'],
  [BuffBubble.drained]: ['fangs', '吸血', 'rose'],
  [BuffBubble.powerless]: ['cancel', '禁怒', 'steel'],
  [BuffBubble.tired]: ['power-lightning', '减怒', 'sky'],
  [BuffBubble.untouchable]: ['aura', '无敌', 'gold', true],
};
const SIZE = [122, 48] as const;
const [WIDTH, HEIGHT] = SIZE;
const ROUND = HEIGHT / 2;

export default sheet(
  each('pop_0{0}', Object.keys(BUBBLES).map(Number) as BuffBubble[], (bubble) => {
    const [glyph, word, tone, good] = BUBBLES[bubble];
    const ground = good ? fade('#5FA86C', '#1F5E42') : fade('#B0566A', '#5A1F3A');
    return picture(
      SIZE,
      box(0, 0, WIDTH, HEIGHT, ROUND, ink) +
        box(3, 3, WIDTH - 6, HEIGHT - 6, ROUND - 3, ground) +
        icon(ROUND + 2, ROUND, 34, glyph, tone) +
        lettering(79, ROUND, word, {
          size: 33,
          colours: ['#FFFFFF', iconTones[tone][0]],
          edge: ink,
          edgeWidth: 6,
        }),
    );
  }),
);
