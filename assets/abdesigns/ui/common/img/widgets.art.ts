import { disc, fade, glow, oval, picture, sheet } from '../../../../art';
import { ink, teal } from '../../../../kit/colours';
import { faint, goldRing, gotItemPicture, iconPicture } from '../../../../kit/draw';

const WATER = fade('#9DF0FF', '#39B7EC', '#1C74BE');

export default sheet({
  item_got: gotItemPicture(),
  got: iconPicture('check-mark', 'leaf', 64),
  ball: picture(
    [128, 128],
    goldRing(64, 64, 64) +
      disc(64, 64, 54, teal.deep) +
      disc(64, 64, 52, glow({ at: [0.5, 0.35], radius: 0.7 }, '#4A3A63', '#1B1030')),
    { air: 2 },
  ),
  ball_water: picture([104, 104], disc(52, 52, 52, WATER)),
  ball_line: picture([104, 16], oval(52, 8, 52, 8, '#D6F9FF')),
  ball_light: picture(
    [104, 104],
    oval(52, 26, 32, 15, '#fff', faint(0.3)) +
      disc(52, 52, 51, 'none', `stroke="${ink}" stroke-width="3" opacity=".35"`),
  ),
});
