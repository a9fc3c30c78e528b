import { type Picture, picture, sheet } from '../../../../art';
import type { IconTone } from '../../../../kit/colours';
import { icon, roundGround } from '../../../../kit/draw';

const button = (name: string, tone: IconTone): Picture =>
  picture([72, 72], roundGround(36, 36) + icon(36, 34, 56, name, tone), { air: 4 });

/** The buttons of systems on the main screens. */
export default sheet({
  zjm_btn_task: button('scroll-unfurled', 'parchment'),
  zjm_btn_bag: button('knapsack', 'leather'),
  zjm_btn_mail: button('envelope', 'paper'),
  zjm_btn_chat: button('talk', 'mint'),
  zjm_btn_friend: button('shaking-hands', 'copper'),
});
