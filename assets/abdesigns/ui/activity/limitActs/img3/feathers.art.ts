import { nameOfActivity } from '../../../../../../content/text/activities';
import { ATYPE } from '../../../../../../src/base/ATYPE';
import { picture, sheet } from '../../../../../art';
import { festiveLook, lettering, titlePicture } from '../../../../../kit/draw';

const SMALL = 26;
const words = '收集羽毛换取宝物';

export default sheet({
  feather: titlePicture(nameOfActivity(ATYPE.Feather)),
  feather_words: picture(
    [words.length * SMALL, 34],
    lettering((words.length * SMALL) / 2, 17, words, {
      ...festiveLook,
      size: SMALL,
      spacing: 0,
      edgeWidth: 4,
      depth: undefined,
    }),
    { air: 3 },
  ),
});
