import {
  assetItem,
  button,
  closeButton,
  dialog,
  image,
  label,
  listAcross,
  popup,
  scroller,
  states,
} from '../../../../kit';
import { node } from '../../../../prefab';

/* A mail with its gifts. */

const PAPER = [540, 420] as const;
const TEXT = 470;

const titleLb = node({ name: 'title', at: [0, 370], size: [480, 40] });
titleLb.with('RichText', { fontSize: 32 });
const words = node({ name: 'words', anchor: [0, 1], at: [-TEXT / 2, 0], size: [TEXT, 40] });
words.with('RichText', { fontSize: 26, lineHeight: 38, maxWidth: TEXT });
words.with('MailContentListener');
// ends above the seal
const page = scroller({ name: 'page', at: [0, 168], size: [TEXT + 10, 294] });
page.child('view/content').add(words);
const dateLb = label({ name: 'date', style: 'caption', align: 'right', at: [82, -42] });
const timeLb = label({ name: 'time', style: 'caption', align: 'right', at: [152, -42] });
const rewardList = listAcross({
  name: 'gifts',
  size: [540, 124],
  at: [0, -168],
  gap: 16,
  centred: true,
  row: assetItem(),
});
const rewardBtn = button('green', { name: 'take', text: '领取', width: 280, size: 'large', at: [0, -318] });
const taken = label({ name: 'taken', text: '已领取', style: 'caption', fontSize: 26, at: [0, -318] });
const closeBtn = closeButton();

const window = dialog({ title: 7104009, size: [620, 880], close: closeBtn }, [
  titleLb,
  image('ui/mail/img/letter', { at: [0, 130], size: PAPER }),
  page,
  dateLb,
  timeLb,
  image('ui/mail/img/seal', { at: [208, -26], angle: -8 }),
  rewardList,
  rewardBtn,
  taken,
]);
const state = window.with(
  'StateView',
  states(
    { of: rewardList, shown: [false, true, true] },
    { of: rewardBtn, shown: [false, true, false] },
    { of: taken, shown: [false, false, true] },
  ),
);

export default popup(window).with('MailContentView', {
  state,
  titleLb: titleLb.get('RichText'),
  contentLb: words.get('RichText'),
  rewardList,
  dateLb,
  timeLb,
  rewardBtn,
  closeBtn,
});
