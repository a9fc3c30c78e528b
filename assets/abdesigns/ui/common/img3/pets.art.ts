import { box, each, fade, outline, picture, sheet } from '../../../../art';
import { ink, qualityColours } from '../../../../kit/colours';

/** The ground of a pet's skill, in the colour of the pet. */
export default sheet(
  each('cm_di_pet_{0}', [3, 4, 5, 6], (quality) => {
    const { enamel, wire } = qualityColours(quality);
    return picture(
      [500, 110],
      box(0, 0, 500, 110, 22, ink) +
        box(3, 3, 494, 104, 19, fade(...wire)) +
        box(7, 7, 486, 96, 15, fade(enamel[0], enamel[1])) +
        box(12, 12, 476, 86, 11, 'none', `${outline('#FFFFFF', 2)} opacity=".35"`),
    );
  }),
);
