import { box, disc, fade, outline, picture, sheet } from '../../../../art';
import { ink } from '../../../../kit/colours';
import { goldWire } from '../../../../kit/draw/fills';
import { iconPicture } from '../../../../kit/draw';
import { cloudScroll } from '../../../../kit/draw/signs';
import { backdrop, PAGODA, pagodaBase, pagodaFloor, pagodaSky, pagodaTop } from '../../../../kit/scenery';

const { width, floor, base, top } = PAGODA;

/** The line under the balcony, whose colour differs from floor to floor. */
const line = ([light, dark]: readonly [string, string]) =>
  picture(
    [592, 30],
    box(2, 5, 588, 20, 8, fade(light, dark), outline(ink, 3.6)) +
      [-1, 1].map((way) => cloudScroll(296 + way * 130, 15, 0.36, '#FFF3B8', way > 0)).join('') +
      [24, 296, 568].map((x) => disc(x, 15, 9, goldWire, outline(ink, 3))).join(''),
  );

export default sheet({
  sky: backdrop(pagodaSky()),
  tqt_img_t_01: picture([width, base], pagodaBase()),
  tqt_img_t_02: picture([width, floor], pagodaFloor()),
  tqt_img_t_03: picture([width, top], pagodaTop()),
  floor_lit: picture([width, floor], pagodaFloor(true)),
  tqt_img_t_04: line(['#F7C25A', '#C2761E']),
  tqt_img_t_05: line(['#6FC9BE', '#1F7A80']),
  tqt_img_t_06: line(['#F2907C', '#B23A46']),
  records: iconPicture('scroll-unfurled', 'paper'),
  gifts: iconPicture('present', 'gold'),
  blessing: iconPicture('prayer', 'gold'),
  advert: iconPicture('film-projector', 'coral'),
});
