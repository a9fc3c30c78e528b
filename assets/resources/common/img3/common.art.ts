import { box, disc, fade, oval, picture, sheet } from '../../../art';
import { gold, ink, leaf } from '../../../kit/colours';
import { buttonPicture, faint } from '../../../kit/draw';

/** A lamp whose colour shows how busy a server is. */
const lamp = (light: string, dark: string) =>
  picture(
    [24, 24],
    disc(12, 12, 12, ink) + disc(12, 12, 9, fade(light, dark)) + oval(11, 8, 5, 2.6, '#fff', faint(0.7)),
  );

export default sheet({
  cm_di_white: picture([8, 8], box(-2, -2, 12, 12, 0, '#FFFFFF')),
  cm_btn_03: buttonPicture('green', 88),
  cm_btn_05: buttonPicture('blue', 88),
  cm_btn_06: buttonPicture('green', 88),
  dl_icon_gray: lamp('#CBC4C0', '#857D84'),
  dl_icon_green: lamp(leaf.light, leaf.dark),
  dl_icon_yellow: lamp(gold.pale, gold.middle),
  dl_icon_red: lamp('#FF9A7E', '#C81E2C'),
});
