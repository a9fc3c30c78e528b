import { COMMON, image, label, states } from '../../../kit';
import { ROW_HEIGHT } from '../../../kit/measures';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { envelope } from '../../../kit/social';
import { node } from '../../../prefab';

/* A mail in the list: unread or read, with or without a gift. */

const WIDTH = 608;
const LEFT = -162;

const titleLb = node({ name: 'title', anchor: [0, 0.5], at: [LEFT, 24], size: [430, 36] });
titleLb.with('RichText', { fontSize: 28 });
const sendDateLb = label({ name: 'date', style: 'caption', align: 'left', at: [LEFT, -20] });
const sendTimeLb = label({ name: 'time', style: 'caption', align: 'left', at: [LEFT + 126, -20] });
const timeOutLb = label({ name: 'left', style: 'caption', fontSize: 22, align: 'right', at: [284, -20] });
const rest = label({ text: '剩余', style: 'caption', fontSize: 22, align: 'right', at: [228, -20] });

const looks = ['new', 'new_gift', 'read', 'read_gift'] as const;
const letter = envelope('new', { name: 'letter', at: [-238, 2], scale: 0.96 });
const ground = image(`${COMMON}/row`, { size: [WIDTH, ROW_HEIGHT] });
ground.add(letter, titleLb, sendDateLb, sendTimeLb, rest, timeOutLb);
ground.with('Button', { pressScale: PRESS_SCALE });
const state = ground.with(
  'StateView',
  states(
    { of: letter, image: looks.map((look) => `ui/mail/img/mail_${look}`) },
    { of: ground, image: ['row', 'row_on', 'row', 'row_on'].map((row) => `${COMMON}/${row}`) },
  ),
);

export default ground.with('MailItem', {
  state,
  titleLb: titleLb.get('RichText'),
  sendDateLb,
  sendTimeLb,
  timeOutLb,
});
