import { box, disc, fade, glow, oval, picture, sheet } from '../../../art';
import { ink } from '../../../kit/colours';
import { goldWire } from '../../../kit/draw';

/** A round stone on which a guard stands. */
const stone = () =>
  picture(
    [150, 60],
    oval(75, 36, 75, 24, ink) +
      oval(75, 33, 71, 21, goldWire) +
      oval(75, 31, 66, 18, fade('#6F55B8', '#3A2372')) +
      oval(75, 29, 48, 11, glow({}, [0, '#D9C2FF', 0.9], [1, '#D9C2FF', 0])),
  );

/** The ground of a place on the altar. */
const place = () =>
  picture(
    [128, 150],
    box(0, 0, 128, 150, 22, ink) +
      box(3.5, 3.5, 121, 143, 18.5, goldWire) +
      box(8, 8, 112, 134, 14, fade('#4B3590', '#2A1857')) +
      disc(64, 62, 46, glow({}, [0, '#B79CFF', 0.65], [1, '#B79CFF', 0])) +
      box(12, 12, 104, 50, 11, fade([0, '#ffffff', 0.22], [1, '#ffffff', 0])),
  );

export default sheet({ stone: stone(), place: place() });
