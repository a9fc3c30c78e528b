import { die } from './die';

export default die('dice_chosen', 'xjkp_b_dice_num_1');
