import { sheet } from '../../../../art';
import { titlePicture } from '../../../../kit/draw';

export default sheet({
  fldt_word_30bfl: titlePicture('八倍返利'),
  fldt_word_ssqdjj: titlePicture('八倍返利'),
});
