import { each, sheet } from '../../../../art';
import { iconPicture } from '../../../../kit/draw';
import { viewPicture, workshopPicture } from '../../../../kit/scenery';
import { lands } from '../../../../kit/scenery/lands';

export default sheet({
  ...each('ljgf_build_{0}', [1, 2, 3, 4, 5, 6, 7, 'sp'] as const, workshopPicture),
  /** shown for players without a workshop */
  ljgf_build_8: iconPicture('wooden-sign', 'leather', 150),
  wg_buff_1: iconPicture('coins', 'gold'),
  wg_buff_3: iconPicture('checked-shield', 'sky'),
  wg_buff_4: iconPicture('sleepy', 'rose'),
  view: viewPicture(lands[0]),
});
