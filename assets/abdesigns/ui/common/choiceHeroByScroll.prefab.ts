import { button, countrySift, empty, list, panel, popup } from '../../../kit';

/* Chooses one hero from a list. */

const sift = countrySift({ at: [0, 306], width: 600, height: 84 });
const heroes = list({
  size: [624, 586],
  at: [0, -40],
  grid: true,
  gap: [36, 24],
  edge: 24,
  row: 'ui/commonDuel/assets/assetItem',
  selects: true,
});
const btn1 = button('yellow', { text: '确定', width: 260, at: [0, -394] });

const nothing = empty('没有可以选择的英雄，守护者不能放入', { hidden: true });

export default popup(panel({ title: '选择英雄', size: [672, 950] }, [sift, heroes, nothing, btn1])).with(
  'ChoiceHeroView',
  { list: heroes, nothing, countrySift: sift, btn1 },
);
