import { box, clip, each, picture, sheet } from '../../../../art';
import { ink } from '../../../../kit/colours';
import {
  buttonPicture,
  emptyItemPicture,
  iconPicture,
  lock,
  medal,
  rowPicture,
  star,
  type StarTone,
} from '../../../../kit/draw';

/*
 * Pictures that game code asks for by name.
 */

const starPicture = (tone: StarTone) => picture([24, 24], star(12, 12, 10, tone), { air: 2 });
/** The left half of a star over a dark whole one. */
const halfStar = () =>
  picture(
    [24, 24],
    star(12, 12, 10, 'off') + `<g ${clip(box(-2, -2, 14, 28, 0, ink))}>${star(12, 12, 10)}</g>`,
    { air: 2 },
  );
const lockPicture = (open: boolean) => picture([48, 48], lock(24, 24, 48, open), { air: { top: 4 } });

export default sheet({
  cm_icon_star0: starPicture('off'),
  cm_icon_star1: starPicture('gold'),
  cm_icon_star2: starPicture('coral'),
  cm_icon_star3: starPicture('violet'),
  cm_icon_star4: starPicture('cyan'),
  cm_icon_star1_half: halfStar(),
  cm_icon_suo1: lockPicture(false),
  cm_icon_suo2: lockPicture(true),
  cm_btn_auto1: buttonPicture('blue', 72),
  cm_btn_auto2: buttonPicture('yellow', 72),
  fx_di_04: emptyItemPicture(),
  cm_di_yxdi_8: iconPicture('cowled', 'steel', 84),
  cm_vip_01: iconPicture('queen-crown', 'ember', 48),
  yxqy_bg_lj: iconPicture('linked-rings', 'silver', 36),
  yxqy_bg_xs: iconPicture('quill-ink', 'parchment', 36),
  ...each('cm_icon_ph{0}', [1, 2, 3, 4], (place) => picture([60, 64], medal(30, 34, place), { air: 2 })),
  cm_di_ph1: rowPicture('selected'),
  cm_di_ph2: rowPicture(),
  cm_di_ph3: rowPicture('gold'),
  cm_di_ph4: rowPicture('silver'),
  cm_di_ph5: rowPicture('bronze'),
  // rows of a past season: other players, and the player of this game
  js_sjjs_di_02: rowPicture(),
  js_sjjs_di_03: rowPicture('selected'),
});
