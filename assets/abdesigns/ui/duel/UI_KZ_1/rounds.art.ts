import { each, picture, sheet } from '../../../../art';
import { festiveLook, lettering } from '../../../../kit/draw';

const NUMBERS = '一二三四五';

export default sheet({
  /** The word before each fight of a set, except the first. */
  ...each('zd_gcdh_word_{0}', [2, 3, 4, 5], (round) =>
    picture([320, 90], lettering(160, 45, `第${NUMBERS[round - 1]}场`, { ...festiveLook, size: 88 }), {
      air: 12,
    }),
  ),
});
