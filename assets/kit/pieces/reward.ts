import type { SceneNode } from '../../../src/engine';
import { type AnyHandle, type Handle, node } from '../../prefab';
import { SCREEN } from '../measures';
import { image, SCREENS } from './image';

interface RewardOptions {
  /** What the ribbon says. */
  word?: 'reward' | 'won' | 'lost';
  /** Of the band that the rewards lie on, from the ribbon down. */
  height?: number;
  /** What shines above the ribbon, its foot at its own place; the chest of coins unless you give something. */
  prize?: AnyHandle;
}

/**
 * What the player has won, without a window: light, prize, ribbon and a band for four items a row. Its content is placed
 * from the middle of the screen; the band begins 216 above it.
 */
export function reward(
  { word = 'reward', height = 480, prize = image(`${SCREENS}/chest`, { scale: 1.55 }) }: RewardOptions = {},
  content: readonly AnyHandle[] = [],
): Handle<SceneNode> {
  prize.source.fields.at ??= [0, 428];
  return node({ name: 'ui', size: SCREEN }, [
    image(`${SCREENS}/prize_light`, { at: [0, 340] }),
    image(`${SCREENS}/prize_rays`, { name: 'rays', at: [0, 340], angle: -11, size: [1120, 1120] }),
    image(`${SCREENS}/confetti`, { at: [0, 430] }),
    prize,
    image(`${SCREENS}/band`, { at: [0, 216 - height / 2], size: [720, height] }),
    image(`${SCREENS}/ribbon`, { at: [0, 254] }),
    image(`${SCREENS}/word_${word}`, { name: 'title', at: [0, 264] }),
    ...content,
  ]);
}
