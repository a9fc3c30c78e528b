import { checkBox } from '../../../kit';
import { offer } from './offer';

export default offer({
  title: '收藏游戏',
  icon: 'ui/icon/sys_icon/sys_104',
  words: '收藏游戏，下次一点就能回来！',
  action: '立即收藏',
  toggle: checkBox('不再提醒', { at: [0, -62] }),
});
