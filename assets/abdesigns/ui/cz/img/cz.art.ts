import { box, fade, picture, sheet } from '../../../../art';
import { gold, ink, teal } from '../../../../kit/colours';
import { goldWire, icon, shadow } from '../../../../kit/draw';
import { backdrop, stage } from '../../../../kit/scenery';

/** A plate of violet velvet in a golden wire. */
const plate = () =>
  picture(
    [688, 156],
    box(4, 8, 680, 148, 34, ink, shadow(0.45, 6)) +
      box(0, 0, 688, 152, 34, ink) +
      box(4, 4, 680, 144, 30, goldWire) +
      box(9, 9, 670, 134, 26, fade('#8A5FD0', '#4A2C8C', '#2E1A60')) +
      icon(604, 66, 150, 'queen-crown', ['#A885E6', '#6A45B0'], { shadow: false, rim: 0 }),
    { air: 8 },
  );

export default sheet({
  vip_new_bg: backdrop(stage([gold.light, '#E07A52', '#7A2A4A'])),
  vip_di_0: plate(),
  vip_di_02: picture([64, 64], box(0, 0, 64, 64, 16, fade(teal.dark, teal.deep)), { slice: 20 }),
});
