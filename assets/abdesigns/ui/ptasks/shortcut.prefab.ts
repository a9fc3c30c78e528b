import { offer } from './offer';

export default offer({
  title: 7104102,
  icon: 'ui/icon/sys_icon/sys_102',
  words: '把游戏添加到桌面',
  action: '立即添加',
});
