import { sheet } from '../../../../../art';
import { titlePicture } from '../../../../../kit/draw';

export default sheet({
  chicken_gift: titlePicture('小鸡送礼'),
  recruit_up: titlePicture('传说降临'),
});
