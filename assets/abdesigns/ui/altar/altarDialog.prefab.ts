import { assetItem, button, checkBox, dialog, image, label, labelOf, popup, SCREENS } from '../../../kit';

/* The question before a hero leaves the altar: shows the hero's level on the altar and without it. */

const titleLb = label({ style: 'plaque' });
const wordsLb = label({ at: [0, 186], size: [500, 40] });
const before = assetItem({ name: 'before', at: [-120, 76] });
const after = assetItem({ name: 'after', at: [120, 76] });
const noteLb = label({ style: 'caption', at: [0, -44], size: [500, 36] });
const toggle = checkBox('花费120钻石，位置立即可用', { at: [0, -100] });
const btn1 = button('danger', { text: '离开', width: 200, at: [118, -190] });
const btn2 = button('blue', { text: '取消', width: 200, at: [-118, -190] });

const ui = dialog({ title: titleLb, size: [560, 540], close: true }, [
  wordsLb,
  before,
  image(`${SCREENS}/becomes`, { at: [0, 76], scale: 0.7 }),
  after,
  noteLb,
  toggle,
  btn2,
  btn1,
]);
export default popup(ui).with('AltarDialogView', {
  titleLb,
  wordsLb,
  noteLb,
  toggleLb: labelOf(toggle),
  toggle,
  before,
  after,
  btn1,
  btn2,
});
