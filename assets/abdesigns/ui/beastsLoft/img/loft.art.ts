import { each, oval, picture, sheet } from '../../../../art';
import { ink } from '../../../../kit/colours';
import { faint, festiveLook, iconPicture, itemPicture, lettering } from '../../../../kit/draw';
import { backdrop, stage } from '../../../../kit/scenery';

const word = (text: string) =>
  picture([text.length * 72, 84], lettering(text.length * 36, 42, text, festiveLook), { air: 8 });

/** The pictures of the pets' house: a green stage, item frames and icons. */
export default sheet({
  ...each('wsg_di_{0}', [1, 2, 3, 4, 5, 6], (quality) => itemPicture(quality)),
  level: iconPicture('upgrade'),
  star: iconPicture('round-star', 'coral'),
  wsg_bg_01: word('可升级'),
  wsg_bg_03: word('可激活'),
  shadow: picture(
    [220, 48],
    oval(110, 24, 108, 22, ink, faint(0.18)) + oval(110, 24, 82, 15, ink, faint(0.3)),
  ),
  loft: backdrop(stage(['#D8F7A8', '#4FA67A', '#1D5A52'])),
});
