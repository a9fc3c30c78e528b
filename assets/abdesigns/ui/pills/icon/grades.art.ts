import { box, fade, glow, line, outline, path, picture, sheet, each } from '../../../../art';
import { ink, qualityColours } from '../../../../kit/colours';
import { gloss, goldWire, lettering, rays, shadow } from '../../../../kit/draw';

/* The ten grades that heroes reach by pills: the badge and the glass of each. */

const GRADES = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];

const SIDE = 120;
/** An octagon around the middle of the badge. */
function octagon(radius: number): string {
  const cut = radius * 0.42;
  const [a, b] = [SIDE / 2 - radius, SIDE / 2 + radius];
  const [c, d] = [SIDE / 2 - cut, SIDE / 2 + cut];
  return `M${c} ${a}H${d}L${b} ${c}V${d}L${d} ${b}H${c}L${a} ${d}V${c}Z`;
}

const badge = (grade: number) => {
  const { enamel, line: edge } = qualityColours(grade);
  return picture(
    [SIDE, SIDE],
    path(octagon(56), ink, `transform="translate(0 5)" ${shadow(0.45, 3)}`) +
      path(octagon(54), ink, outline(ink, 6)) +
      path(octagon(53), goldWire) +
      path(octagon(45), edge) +
      path(octagon(43), glow({ at: [0.5, 0.35], radius: 0.8 }, enamel[0], enamel[1])) +
      rays(60, 56, 42, 10, '#fff', 0.16) +
      path('M42 19H78L98 39Q60 58 22 39Z', gloss(0.5, 0.05)) +
      lettering(60, 60, String(grade), {
        size: 66,
        colours: ['#FFFFFF', '#FFF0A0', '#FFC93C'],
        edge,
        edgeWidth: 9,
      }),
    { air: 8 },
  );
};

/** The glass of a grade. Its liquid lies 8 inside and is up to 120 high. */
const glass = (grade: number) => {
  const { wire, line: edge } = qualityColours(grade);
  return picture(
    [64, 148],
    box(4, 9, 56, 138, 28, ink, shadow(0.35, 3)) +
      box(2, 4, 60, 142, 30, ink) +
      box(5, 7, 54, 136, 27, fade(...wire)) +
      box(10, 12, 44, 126, 22, edge) +
      box(12, 14, 40, 122, 20, fade('#4A3A63', '#1B1030')) +
      line('M16 4H48', ink, 12) +
      line('M16 4H48', wire[0], 5),
    { air: 8 },
  );
};

export default sheet({
  ...each('lt_img_0{0}', GRADES, badge),
  ...each('lt_icon_0{0}', GRADES, glass),
});
