import type { LabelOptions } from '../../../../kit/pieces/text';
import { assetItem, image, label } from '../../../../kit';

const ITEM = 116;

/** A place for a hero, which the game fills, with a word below. */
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

/** The sign between two heroes who are bound by a contract. */
export const rings = (at: readonly [number, number], hidden = false) =>
  image('ui/common/img3/yxqy_bg_lj', { name: 'rings', at, size: [64, 64], hidden });
