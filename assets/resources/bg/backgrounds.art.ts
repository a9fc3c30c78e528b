import { box, fade, picture, sheet } from '../../art';
import { ink } from '../../kit/colours';
import { backdrop, borderTile, darkPage, OVERHANG, town } from '../../kit/scenery';

export default sheet({
  bg_login: backdrop(town() + box(0, 760, 720, 520 + OVERHANG, 0, fade([0, ink, 0], [1, ink, 0.75]))),
  'cm_bg_kt.jpg': backdrop(darkPage()),
  ty_bg_01: picture([120, 120], borderTile()),
});
