import { sheet } from '../../../../../art';
import { iconPicture } from '../../../../../kit/draw';
import { eggBoss, roosterBoss } from '../../../../../kit/events/bosses';

/** The bosses in all their forms, and the icons of their effects, by the names in the tables. */
export default sheet({
  chicken_boss_1: roosterBoss(0),
  chicken_boss_2: roosterBoss(1),
  chicken_boss_3: roosterBoss(2),
  chicken_boss_4: roosterBoss(3),
  egg_boss_1: eggBoss(0),
  egg_boss_2: eggBoss(1),
  egg_boss_3: eggBoss(2),
  egg_boss_4: eggBoss(3),
  egg_buff_1: iconPicture('flame', 'ember'),
  egg_buff_2: iconPicture('cracked-shield', 'leaf'),
  egg_buff_3: iconPicture('sleepy', 'sky'),
  egg_buff_4: iconPicture('shield', 'steel'),
  egg_buff_5: iconPicture('heart-plus', 'coral'),
  egg_buff_6: iconPicture('shield-reflect', 'violet'),
  egg_buff_7: iconPicture('enrage', 'coral'),
});
