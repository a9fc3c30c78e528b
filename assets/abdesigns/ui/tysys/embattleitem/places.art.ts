import { box, disc, outline, picture, sheet } from '../../../../art';
import { gold, ink } from '../../../../kit/colours';
import { faint, goldWire, tealPlate } from '../../../../kit/draw';

/** An open place in a team, where a hero's card can lie. */
const place = () =>
  picture(
    [96, 96],
    box(0, 0, 96, 96, 22, ink, faint(0.5)) +
      box(4, 4, 88, 88, 18, '#BFE9E4', faint(0.28)) +
      box(10, 10, 76, 76, 13, ink, faint(0.3)) +
      box(6, 6, 84, 84, 17, 'none', `${outline(gold.light, 2.5)} stroke-dasharray="10 7" opacity=".8"`),
    { slice: 30 },
  );

const number = () =>
  picture([36, 36], disc(18, 18, 18, ink) + disc(18, 18, 15, goldWire) + disc(18, 18, 12, tealPlate), {
    air: 2,
  });

export default sheet({ place: place(), number: number() });
