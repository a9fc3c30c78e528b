import { picture, sheet } from '../../../../../art';
import { festiveLook, lettering, titlePicture } from '../../../../../kit/draw';

const SMALL = 26;
const words = '英雄会捎回羽毛，快来换宝物';

export default sheet({
  feather: titlePicture('羽毛集市'),
  feather_words: picture(
    [words.length * SMALL, 34],
    lettering((words.length * SMALL) / 2, 17, words, {
      ...festiveLook,
      size: SMALL,
      edgeWidth: 5,
      depth: undefined,
    }),
    { air: 3 },
  ),
});
