import { button, dialog, image, label, popup } from '../../../kit';

const spScan = image('ui/icon/sys_icon/sys_10', { name: 'scan', at: [0, 90], size: [220, 220] });
const lbLink = label({ name: 'contact', style: 'heading', at: [0, -60], size: [460, 40] });
const lbTime = label({ name: 'time', style: 'caption', at: [0, -104], size: [460, 32] });
const btnCopyLink = button('yellow', { name: 'copy', text: '复制联系方式', width: 260, at: [0, -176] });

export default popup(
  dialog({ title: '专属客服', size: [560, 520], close: true }, [spScan, lbLink, lbTime, btnCopyLink]),
).with('VipServiceUI', { btnCopyLink, lbLink, lbTime, spScan });
