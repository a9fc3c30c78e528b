import { sheet } from '../../../../art';
import { iconPicture } from '../../../../kit/draw';

/** The buttons of the main screen. */
export default sheet({
  zjm_btn_task: iconPicture('scroll-unfurled', 'parchment'),
  zjm_btn_bag: iconPicture('knapsack', 'leather'),
  zjm_btn_mail: iconPicture('envelope', 'paper'),
  zjm_btn_chat: iconPicture('talk', 'mint'),
  zjm_btn_friend: iconPicture('shaking-hands', 'copper'),
});
