import { assetItem, button, image, label, list, panel, popup, SCREENS, tabs, tabsOf } from '../../../../kit';
import { countrySift } from '../../../../kit/pieces/team';

const titleLb = label({ style: 'title' });
const pages = tabs(['神器', '英雄'], { at: [0, 376] });
const light = image(`${SCREENS}/paper_rays`, { at: [0, 246], size: [230, 230] });
const item = assetItem({ name: 'picked', at: [0, 256] });
const nameLb = label({ name: 'name', style: 'heading', at: [0, 178] });
const wordsLb = label({ name: 'words', style: 'caption', at: [0, 138] });
const sift = countrySift({ width: 600, height: 84, at: [0, 82] });
const things = list({
  size: [632, 380],
  at: [0, -156],
  grid: true,
  gap: 9,
  edge: 8,
  row: 'ui/commonDuel/assets/assetItem',
  selects: true,
});
const btnConfirm = button('yellow', { name: 'confirm', text: 70010, width: 280, at: [0, -404] });

export default popup(
  panel({ title: titleLb, size: [672, 1000] }, [
    pages,
    light,
    item,
    nameLb,
    wordsLb,
    sift,
    things,
    btnConfirm,
  ]),
).with('UIOrientSelectReward', {
  titleLb,
  wordsLb,
  btnTab: pages.get('Button/UIBtnTab'),
  btnPages: tabsOf(pages),
  countrySift: sift,
  list: things,
  item,
  nameLb,
  btnConfirm,
});
