import { sheet } from '../../../../art';
import { iconPicture } from '../../../../kit/draw';

/* The finds that strengthen a team in the maze: attack, defence and life. */
export default sheet({
  maze_equip_1: iconPicture('broadsword', 'silver'),
  maze_equip_2: iconPicture('breastplate', 'copper'),
  maze_equip_3: iconPicture('health-normal', 'leaf'),
});
