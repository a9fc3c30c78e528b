import { sheet } from '../../../../art';
import { iconPicture } from '../../../../kit/draw';

/* The finds that strengthen a team in the maze. */
export default sheet({
  maze_equip_1: iconPicture('broadsword', 'silver'),
  maze_equip_2: iconPicture('breastplate', 'copper'),
  maze_equip_3: iconPicture('health-normal', 'leaf'),
  maze_equip_4: iconPicture('daggers', 'steel'),
  maze_equip_5: iconPicture('feather', 'sky'),
  maze_equip_6: iconPicture('checked-shield', 'gold'),
  maze_equip_7: iconPicture('fangs', 'coral'),
  maze_equip_8: iconPicture('spiked-armor', 'leather'),
  maze_equip_9: iconPicture('wingfoot', 'mint'),
  maze_equip_10: iconPicture('battle-axe', 'ember'),
  maze_equip_11: iconPicture('heart-shield', 'rose'),
  maze_equip_12: iconPicture('umbrella', 'violet'),
  maze_equip_13: iconPicture('cloak', 'sky'),
});
