import { button, countrySift, list, panel, popup } from '../../../kit';

/* One hero of many. */

const sift = countrySift({ at: [0, 306], width: 600, height: 84 });
const heroes = list({
  size: [624, 600],
  at: [0, -46],
  grid: true,
  gap: 24,
  edge: 24,
  row: 'ui/commonDuel/assets/assetItem',
  selects: true,
});
const btn1 = button('yellow', { text: '确定', width: 260, at: [0, -408] });

export default popup(panel({ title: '选择英雄', size: [672, 950] }, [sift, heroes, btn1])).with(
  'ChoiceHeroView',
  { list: heroes, countrySift: sift, btn1 },
);
