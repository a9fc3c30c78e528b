import { sheet } from '../../../../art';
import { iconPicture } from '../../../../kit/draw';
import { backdrop, stage } from '../../../../kit/scenery';

export default sheet({
  hall: backdrop(stage(['#FFE3B0', '#B9774F', '#3D2A55'])),
  zzsxy_icon_none: iconPicture('open-book', 'steel', 150),
  queue: iconPicture('book-pile', 'leather'),
  notes: iconPicture('anvil-impact', 'ember'),
});
