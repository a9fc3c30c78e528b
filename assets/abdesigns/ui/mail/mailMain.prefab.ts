import {
  atBottom,
  atTop,
  between,
  button,
  empty,
  label,
  labelOf,
  list,
  panel,
  popup,
  sideBySide,
} from '../../../kit';
import { node } from '../../../prefab';

/* The player's mails: unread ones first, then those with gifts to take. */

const curLb = label({ name: 'unread', style: 'sum', fontSize: 24, colour: '#C43B36' });
const maxLb = label({ name: 'all', style: 'sum', fontSize: 24 });
const counts = sideBySide({ gap: 10 }, [
  label({ text: '未读', style: 'caption' }),
  curLb,
  label({ text: '共', style: 'caption' }),
  maxLb,
  label({ text: '（没领的奖励不会被删除，到期才失效）', style: 'caption' }),
]);
const mails = list({ size: [608, 740], row: 'ui/mail/mailItem' });
const nobody = empty('没有邮件', { name: 'nobody', hidden: true });
const readBtn = button('blue', { name: 'read', width: 230, size: 'large', at: [-166, 0] });
const rewardBtn = button('yellow', {
  name: 'takeAll',
  text: '一键领取',
  width: 310,
  size: 'large',
  at: [120, 0],
});

export default popup(
  panel({ title: 7104009, size: [672, 1060], grows: true }, [
    atTop(counts, 100),
    between(mails, 152, 152),
    nobody,
    atBottom(node({ name: 'actions', size: [608, 100] }, [readBtn, rewardBtn]), 40),
  ]),
).with('MailMainView', {
  list: mails,
  curLb,
  maxLb,
  readBtnLb: labelOf(readBtn),
  readBtn,
  rewardBtn,
  nobody,
});
