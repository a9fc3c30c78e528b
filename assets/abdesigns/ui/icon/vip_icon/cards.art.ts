import { picture, sheet } from '../../../../art';
import { icon, iconPicture } from '../../../../kit/draw';

const SIZE = 120;

/** The places and sizes of the diamonds in a heap. Further ones lie beside and behind the first. */
const PLACES = [
  [60, 62, 76],
  [30, 78, 52],
  [90, 78, 52],
  [38, 40, 46],
  [84, 38, 46],
  [60, 92, 44],
  [16, 56, 36],
  [104, 56, 36],
] as const;
const heap = (count: number) =>
  picture(
    [SIZE, SIZE],
    PLACES.slice(0, count)
      .reverse()
      .map(([x, y, size]) => icon(x, y, size, 'cut-diamond', 'sky'))
      .join(''),
    { air: 6 },
  );

/** The icons of what the recharge screen sells. */
export default sheet({
  card_7: iconPicture('id-card', 'sky', SIZE),
  card_30: iconPicture('id-card', 'gold', SIZE),
  card_idle: iconPicture('sands-of-time', 'leaf', SIZE),
  pack_1: heap(1),
  pack_2: heap(2),
  pack_3: heap(3),
  pack_4: heap(5),
  pack_5: heap(8),
  pack_6: picture(
    [SIZE, SIZE],
    icon(60, 40, 70, 'cut-diamond', 'sky') +
      icon(28, 44, 44, 'cut-diamond', 'sky') +
      icon(92, 44, 44, 'cut-diamond', 'sky') +
      icon(60, 78, 84, 'open-treasure-chest', 'ember'),
    { air: 6 },
  ),
});
