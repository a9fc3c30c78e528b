import type { SceneNode } from '../../../src/engine';
import { type AnyHandle, type Handle, node } from '../../prefab';
import { SCREEN } from '../measures';
import { image, type ImageOptions, SCREENS } from './image';
import type { Looks } from './states';
import { label } from './text';

interface RewardOptions {
  /** Which of the prepared words the ribbon shows. */
  word?: 'reward' | 'won' | 'lost';
  /** Any other text on the ribbon. */
  text?: string;
  /** Height of the band with the rewards, measured from the ribbon down. */
  height?: number;
  /** What shines above the ribbon, by default a chest of coins. Placed from the upper edge of the band. */
  prize?: AnyHandle;
  /** What lies between the light and the prize. Placed from the upper edge of the band, too. */
  behind?: readonly AnyHandle[];
}

const FESTIVE = { style: 'festive', size: [380, 80] } as const;

/** Height of the band's upper edge above the middle of the screen. */
const TOP = 216;

/**
 * The player's rewards without a window: light, prize, ribbon and a band for four items a row. Content is placed
 * from the middle of the screen; the band begins 216 above it. To move all of it, move "head" (with the prize),
 * "band" and "banner": each is placed on the upper edge of the band.
 */
export function reward(
  {
    word = 'reward',
    text,
    height = 480,
    prize = image(`${SCREENS}/chest`, { scale: 1.55 }),
    behind = [],
  }: RewardOptions = {},
  content: readonly AnyHandle[] = [],
): Handle<SceneNode> {
  const { fields } = prize.source;
  fields.name ??= 'prize';
  fields.at ??= [0, 212];
  const place = { at: [0, TOP] } as const;
  return node({ name: 'ui', at: [0, Math.min(0, (height - 560) / 2)], size: SCREEN }, [
    node({ name: 'head', ...place }, [
      image(`${SCREENS}/prize_light`, { name: 'light', at: [0, 124] }),
      image(`${SCREENS}/prize_rays`, { name: 'rays', at: [0, 124], angle: -11, size: [1120, 1120] }),
      image(`${SCREENS}/confetti`, { name: 'confetti', at: [0, 214] }),
      ...behind,
      prize,
    ]),
    image(`${SCREENS}/band`, { name: 'band', ...place, anchor: [0.5, 1], size: [720, height] }),
    node({ name: 'banner', ...place }, [
      image(`${SCREENS}/ribbon`, { name: 'ribbon', at: [0, 38] }),
      text === undefined
        ? image(`${SCREENS}/word_${word}`, { name: 'title', at: [0, 48] })
        : label({ name: 'title', text, ...FESTIVE, at: [0, 48] }),
    ]),
    ...content,
  ]);
}

const SETTLE = 'ui/tysys/commonReward';

/**
 * The result of a contest. A defeat looks like a victory with cold light and a torn ribbon. Pass `looks` to the
 * `StateView` that knows the result: 0 is won, 1 lost.
 */
export function outcome(
  options: Pick<RewardOptions, 'height' | 'prize'>,
  content: readonly AnyHandle[],
): { ui: Handle<SceneNode>; looks: readonly Looks[] } {
  const word = { at: [0, 48], scale: 0.8 } as const;
  const cold = image('ui/duel/img/light_lost', { name: 'cold', at: [0, 354] });
  const won = image(`${SETTLE}/dfjj_settle_win`, { ...word, name: 'wordWon' });
  const lost = node({ name: 'wordLost' }, [
    image('ui/duel/img/ribbon_lost', { at: [0, 38] }),
    image(`${SETTLE}/dfjj_settle_lose`, word),
  ]);
  const ui = reward({ ...options, text: '', behind: [cold] }, content);
  ui.child('banner').add(won, lost);
  const festive = ['head/light', 'head/rays', 'head/confetti', 'banner/ribbon'].map((path) => ui.child(path));
  return {
    ui,
    looks: [
      ...[...festive, won].map((of) => ({ of, shown: [true, false] })),
      ...[cold, lost].map((of) => ({ of, shown: [false, true] })),
    ],
  };
}

/** A festive text on a ribbon, for offers and successes that have no picture of their own. */
export const ribbon = (text: string, place: Pick<ImageOptions, 'at' | 'name' | 'scale'> = {}) =>
  node(place, [image(`${SCREENS}/ribbon`), label({ name: 'Label', text, ...FESTIVE, at: [0, 9] })]);
