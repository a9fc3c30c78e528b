import { sheet } from '../../../../art';
import { iconPicture } from '../../../../kit/draw';

/* What strengthens a team for the way through a maze: its attack, its defence, its life. */
export default sheet({
  maze_equip_1: iconPicture('broadsword', 'silver'),
  maze_equip_2: iconPicture('breastplate', 'copper'),
  maze_equip_3: iconPicture('health-normal', 'leaf'),
});
