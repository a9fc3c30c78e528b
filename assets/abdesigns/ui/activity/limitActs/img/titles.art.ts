import { nameOfActivity } from '../../../../../../content/text/activities';
import { ATYPE } from '../../../../../../src/base/ATYPE';
import { sheet } from '../../../../../art';
import { iconPicture, titlePicture } from '../../../../../kit/draw';

const title = (kind: ATYPE) => titlePicture(nameOfActivity(kind));

export default sheet({
  chicken_gift: titlePicture('小鸡送礼'),
  recruit_up: titlePicture('传说降临'),
  task_login: title(ATYPE.ActTaskLogin),
  task_level: title(ATYPE.ActTaskLevel),
  task_recruit: title(ATYPE.ActTaskRecruitScore),
  task_pray: title(ATYPE.ActTaskPrayScore),
  task_worship: title(ATYPE.Worship),
  task_diamonds: title(ATYPE.ActTaskDiamond),
  task_heroes: title(ATYPE.ActTaskHero),
  task_weapons: title(ATYPE.ActTaskWeapon),
  task_stones: title(ATYPE.ActTaskStone),
  task_turntable: title(ATYPE.ActTaskTurntable),
  task_goddess: title(ATYPE.ActTaskGoddess),
  task_recharge: title(ATYPE.ActTaskCharge),
  recharge_days: title(ATYPE.ActRecharge),
  hero_gift: title(ATYPE.NewHeroGift),
  customized: title(ATYPE.Customized),
  // the icons of the pages for weapons and for stones
  xshd_btn_01: iconPicture('trident', 'sky'),
  xshd_btn_02: iconPicture('trident', 'violet'),
  xshd_btn_03: iconPicture('trident', 'gold'),
  xshd_btn_04: iconPicture('rune-stone', 'sky'),
  xshd_btn_05: iconPicture('rune-stone', 'violet'),
  xshd_btn_06: iconPicture('rune-stone', 'gold'),
});
