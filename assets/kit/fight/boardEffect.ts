import type { SceneNode } from '../../../src/engine';
import { clip, type Handle, node } from '../../prefab';
import type { Spark } from '../draw/sparks';
import { image, type ImageOptions } from '../pieces/image';

const EFFECTS = 'tx/sanxiaoEffectAnim/anim_effect_ym';
const spark = (picture: Spark, options: ImageOptions) => image(`tx/duel_tx/parts/${picture}`, options);

interface Look {
  /** The colours of the light, of the body and of the hottest part. */
  tones: readonly [rim: string, body: string, hot: string];
  bits?: Spark;
  /** How many bits fly off; greater effects have more. */
  count?: number;
  scale?: number;
  /** Without light and flash, for effects that cover much of the board. */
  soft?: boolean;
  motion?: 'burst' | 'smoke' | 'lift' | 'sink' | 'whirl';
}

/** An effect over one cell of the board, around its middle. */
export function boardEffect({
  tones: [rim, body, hot],
  bits = 'spark',
  count = 8,
  scale = 1,
  soft = false,
  motion = 'burst',
}: Look): Handle<SceneNode> {
  const parts = [
    ...(soft ? [] : [spark('light', { name: 'light', tint: rim })]),
    spark('ring', { name: 'ring', tint: body }),
    ...(soft ? [] : [spark('flash', { name: 'flash', tint: hot })]),
    ...Array.from({ length: count }, (_, i) => spark(bits, { name: `bit${i}`, tint: i % 2 ? body : hot })),
  ];
  return node({ size: [100, 100] }, [node({ name: 'scale', scale }, [node({ name: 'body' }, parts)])]).with(
    'ClipPlayer',
    { clips: [clip(`${EFFECTS}/motion/${motion}`)] },
  ).node;
}

/** The missile that an organ throws from its cell to another cell. It points to the right; the game turns it. */
export const boardMissile = (body: string, hot: string): Handle<SceneNode> =>
  node({ size: [100, 100] }, [
    spark('light', { tint: body, scale: 0.5 }),
    spark('streak', { tint: body, at: [-22, 0], scale: [1.5, 2] }),
    spark('flash', { tint: hot, scale: 0.34 }),
  ]);

/** A beam of one cell's length to the right. The game stretches it to its length and turns it. */
export const boardBeam = (body: string, hot: string): Handle<SceneNode> =>
  node({ size: [100, 100] }, [
    node({ name: 'body' }, [
      spark('light', { tint: body, size: [130, 90], at: [50, 0] }),
      image('ui/duel/img/plain', { tint: body, size: [100, 36], at: [50, 0] }),
      image('ui/duel/img/plain', { tint: hot, size: [100, 14], at: [50, 0] }),
    ]),
  ]).with('ClipPlayer', { clips: [clip(`${EFFECTS}/motion/beam`)] }).node;
