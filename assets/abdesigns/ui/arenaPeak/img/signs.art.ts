import { each, group, picture, sheet } from '../../../../art';
import { medal, tabPicture } from '../../../../kit/draw';

export default sheet({
  // the grounds of a team's number: selected, and plain
  dfjj_dw_1: tabPicture(true),
  dfjj_dw_2: tabPicture(false),
  // the medals of former champions
  ...each('dfjj_bz_bg{0}', [1, 2, 3], (place) =>
    picture([90, 96], group(0, 0, medal(30, 34, place), { scale: 1.5 }), { air: 3 }),
  ),
});
