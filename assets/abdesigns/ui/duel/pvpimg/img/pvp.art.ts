import { box, disc, each, fade, outline, picture, sheet } from '../../../../../art';
import { coral, gold, ink } from '../../../../../kit/colours';
import { faint, icon, lettering, roundPlate } from '../../../../../kit/draw';
import { platePicture } from '../../../../../kit/draw/fight';

const speed = { size: 34, colours: ['#FFFFFF', '#FFF6DC'], edge: ink, edgeWidth: 7 };

/** The cards and buttons of PvP fights, in which one hero fights one hero. */
export default sheet({
  ...each('zd_btn_speedUp_x{0}', [1, 2, 3, 4, 8], (factor) =>
    picture([88, 88], roundPlate() + lettering(44, 44, `x${factor}`, speed), { air: { bottom: 8 } }),
  ),
  card: picture([80, 102], box(0, 0, 80, 102, 12, ink) + box(3, 3, 74, 96, 9, fade('#4E4478', '#2A2150'))),
  zd_card_02: picture(
    [80, 102],
    box(1.5, 1.5, 77, 99, 11, 'none', outline(ink, 3)) + box(4, 4, 72, 94, 9, 'none', outline(gold.light, 3)),
  ),
  icon_dead: picture([44, 44], icon(22, 22, 40, 'death-skull', 'paper')),
  pets: picture([52, 52], icon(26, 26, 48, 'paw-print', 'paper')),
  fighters: picture([88, 88], roundPlate() + icon(44, 42, 50, 'crossed-swords', 'paper'), {
    air: { bottom: 8 },
  }),
  hurt: picture([80, 102], box(0, 0, 80, 102, 12, coral.middle, faint(0.75))),
  buff_banner: picture(
    [230, 52],
    box(0, 4, 230, 44, 22, ink, faint(0.75)) + box(2, 6, 226, 40, 20, 'none', outline(gold.light, 2)),
  ),
  ...each('plate_{0}', [1, 2, 3, 4, 5], platePicture),
  pips: picture([18, 18], disc(9, 9, 8.5, ink) + disc(9, 9, 6, '#4A3A63')),
  pip_on: picture([18, 18], disc(9, 9, 8.5, ink) + disc(9, 9, 6.5, fade(gold.pale, '#FF9430'))),
});
