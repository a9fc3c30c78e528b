import type { LabelOptions } from '../../../../kit/pieces/text';
import { assetItem, image, label } from '../../../../kit';

const ITEM = 116;

/** A hero's place with a word below it: the game fills it. */
export function heroPlace(
  name: string,
  word: string,
  [x, y]: readonly [number, number],
  { scale = 1.2, style = 'caption' }: { scale?: number; style?: LabelOptions['style'] } = {},
) {
  const item = assetItem({ name, at: [x, y], scale });
  const words = label({ text: word, style, at: [x, y - (ITEM * scale) / 2 - 22] });
  return { item, words };
}

/** The two belong together. */
export const rings = (at: readonly [number, number], hidden = false) =>
  image('ui/common/img3/yxqy_bg_lj', { name: 'rings', at, size: [64, 64], hidden });
