import { sheet } from '../../../../art';
import { boardTipPicture } from '../../../../kit/draw';

/** What to do with something new on a board. `XiaoTipSP` in the game's settings names their passes. */
export default sheet({
  zhandou_tips_ui_1: boardTipPicture('stone-block', 'shell', '在旁边合成敲碎石块'),
  zhandou_tips_ui_2: boardTipPicture('drum', 'coral', '让高阶英雄站在鼓旁'),
  zhandou_tips_ui_3: boardTipPicture('carnivorous-plant', 'leaf', '拖入3阶英雄赶走它'),
  zhandou_tips_ui_4: boardTipPicture('padlock', 'gold', '合成相同英雄来解锁'),
  zhandou_tips_ui_5: boardTipPicture('vertical-banner', 'coral', '多多连击唤醒战旗'),
});
