import { sheet } from '../../../../art';
import { iconPicture } from '../../../../kit/draw';

/** The marks that bosses put on pieces. */
export default sheet({
  mark_1: iconPicture('upgrade', 'coral', 44),
  mark_2: iconPicture('unlit-bomb', 'ember', 44),
  mark_3: iconPicture('death-skull', 'violet', 44),
  // how often a hero has died in the brave tower
  zdqx_buff_01: iconPicture('tombstone', 'coral', 44),
});
