import { closeButton, panel, popup, states } from '../../../kit';
import { node } from '../../../prefab';

/* The window for the details of one stone, or wider for two stones side by side. */

const place = (name: string, x: number) => node({ name, at: [x, -34] });
const [infoNode1, infoNode2, infoNode3] = [place('now', -172), place('new', 172), place('one', 0)];
const close = closeButton({ at: [318, 356] });
const window = panel({ title: 7104028, size: [720, 800], close }, [infoNode1, infoNode2, infoNode3]);
const stateView = window.with(
  'StateView',
  states(
    { of: infoNode1, shown: [true, false, false] },
    { of: infoNode2, shown: [true, false, false] },
    { of: infoNode3, shown: [false, true, false] },
    { of: window, size: [[720, 800], [440, 800], null] },
    { of: window.child('clouds'), size: [[674, 130], [394, 130], null] },
    { of: close, at: [[318, 356], [178, 356], null] },
  ),
);

export default popup(window).with('HeroStone/UIHeroStoneMainInfo', {
  stateView,
  infoNode1,
  infoNode2,
  infoNode3,
});
