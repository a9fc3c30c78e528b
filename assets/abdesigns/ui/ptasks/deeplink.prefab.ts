import { offer } from './offer';

export default offer({
  title: '前往应用',
  icon: 'ui/icon/sys_icon/sys_103',
  words: '在应用里继续冒险，领取奖励！',
  action: '立即前往',
});
