import { panel, popup, states } from '../../../kit';
import { node } from '../../../prefab';

/* One stone in the middle, or two beside each other. */

const place = (name: string, x: number) => node({ name, at: [x, -34] });
const [infoNode1, infoNode2, infoNode3] = [place('now', -172), place('new', 172), place('one', 0)];
const window = panel({ title: '灵石', size: [720, 800] }, [infoNode1, infoNode2, infoNode3]);
const stateView = window.with(
  'StateView',
  states(
    { of: infoNode1, shown: [true, false, false] },
    { of: infoNode2, shown: [true, false, false] },
    { of: infoNode3, shown: [false, true, false] },
  ),
);

export default popup(window).with('HeroStone/UIHeroStoneMainInfo', {
  stateView,
  infoNode1,
  infoNode2,
  infoNode3,
});
