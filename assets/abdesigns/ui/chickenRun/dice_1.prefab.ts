import { die } from './die';

export default die('dice_random', 'xjkp_a_dice_num_1');
