import { sheet } from '../../../../../art';
import { iconPicture, titlePicture } from '../../../../../kit/draw';

export default sheet({
  chicken_gift: titlePicture('小鸡送礼'),
  recruit_up: titlePicture('传说降临'),
  task_login: titlePicture('登录有礼'),
  task_level: titlePicture('冲级有礼'),
  task_recruit: titlePicture('招募有礼'),
  task_pray: titlePicture('祈福有礼'),
  task_worship: titlePicture('祭拜有礼'),
  task_diamonds: titlePicture('钻石回馈'),
  task_heroes: titlePicture('英雄之路'),
  task_weapons: titlePicture('神器之路'),
  task_stones: titlePicture('灵石之路'),
  task_turntable: titlePicture('转盘有礼'),
  task_goddess: titlePicture('女神有礼'),
  task_recharge: titlePicture('充值有礼'),
  recharge_days: titlePicture('连日有礼'),
  hero_gift: titlePicture('英雄贺礼'),
  customized: titlePicture('自选礼包'),
  // the pages of weapons and of stones
  xshd_btn_01: iconPicture('trident', 'sky'),
  xshd_btn_02: iconPicture('trident', 'violet'),
  xshd_btn_03: iconPicture('trident', 'gold'),
  xshd_btn_04: iconPicture('rune-stone', 'sky'),
  xshd_btn_05: iconPicture('rune-stone', 'violet'),
  xshd_btn_06: iconPicture('rune-stone', 'gold'),
});
