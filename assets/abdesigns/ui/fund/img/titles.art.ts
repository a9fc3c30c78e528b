import { sheet } from '../../../../art';
import { titlePicture } from '../../../../kit/draw';

export default sheet({
  jjyd_fonts_01: titlePicture('成长基金'),
  jjyd_fonts_02: titlePicture('试炼基金'),
  jjyd_fonts_03: titlePicture('神兽基金'),
  jjyd_fonts_04: titlePicture('强化基金'),
});
