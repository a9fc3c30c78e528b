import { nameOfActivity } from '../../../../../../content/text/activities';
import { ATYPE } from '../../../../../../src/base/ATYPE';
import { picture, sheet } from '../../../../../art';
import { ink } from '../../../../../kit/colours';
import { lettering, titlePicture } from '../../../../../kit/draw';

const SMALL = 30;
const words = '挂机捡羽毛，换取宝物';

export default sheet({
  feather: titlePicture(nameOfActivity(ATYPE.Feather)),
  feather_words: picture(
    [words.length * SMALL, 34],
    lettering((words.length * SMALL) / 2, 17, words, {
      size: SMALL,
      colours: ['#FFF6DC'],
      edge: ink,
      edgeWidth: 0,
    }),
    { air: 3 },
  ),
});
