import { disc, outline, picture, sheet } from '../../art';
import { ink } from '../../kit/colours';
import { faint, goldWire } from '../../kit/draw';

const DOTS = 8;
/** A ring of golden drops, each smaller and fainter than the one before. */
const drops = Array.from({ length: DOTS }, (_, i) => {
  const angle = (-2 * Math.PI * i) / DOTS;
  const [x, y] = [48 + 34 * Math.sin(angle), 48 - 34 * Math.cos(angle)].map((side) => +side.toFixed(1));
  const share = 1 - i / DOTS;
  return disc(
    x!,
    y!,
    +(4 + 6 * share).toFixed(1),
    goldWire,
    `${outline(ink, 3)} ${faint(+(0.25 + 0.75 * share).toFixed(2))}`,
  );
});

/** The ring that turns while the player has to wait. */
export default sheet({ wait: picture([96, 96], drops.join(''), { air: 4 }) });
