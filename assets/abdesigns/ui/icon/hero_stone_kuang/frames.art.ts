import { disc, each, fade, glow, oval, path, picture, sheet } from '../../../../art';
import { gold, ink, mix, qualityColours, teal } from '../../../../kit/colours';
import { lettering } from '../../../../kit/draw';

const SIZE = 116;
const MIDDLE = SIZE / 2;
/**
 * The direction of the tip of the first stone, in degrees from the right. Tips point outwards from the ring of six
 * stones.
 */
const TIP = 150;

const at = (degrees: number, distance: number): string => {
  const angle = (degrees * Math.PI) / 180;
  return `${(MIDDLE + distance * Math.cos(angle)).toFixed(2)} ${(MIDDLE - distance * Math.sin(angle)).toFixed(2)}`;
};

/** A drop: a circle with one tip. */
function drop(radius: number, reach: number, fill: string): string {
  const half = (Math.acos(radius / reach) * 180) / Math.PI;
  const arc = `A${radius} ${radius} 0 1 1`;
  return path(`M${at(TIP, reach)}L${at(TIP - half, radius)}${arc} ${at(TIP + half, radius)}Z`, fill);
}

/** The frame of a stone. Its colour shows the stone's stars; code turns it by the stone's slot. */
const frame = (quality: number) => {
  const { wire, enamel, line } = qualityColours(quality);
  const [middle, edge] = enamel;
  return picture(
    [SIZE, SIZE],
    drop(49, 62, ink) +
      drop(46, 58, fade(...wire)) +
      drop(40, 50, line) +
      drop(38, 47.5, glow({ radius: 0.62 }, middle, mix(middle, edge, 0.4), edge)) +
      oval(MIDDLE, MIDDLE, 30, 30, glow({}, [0, '#fff', 0.45], [1, '#fff', 0])),
    { air: 6 },
  );
};

/** The light around a selected stone. */
const light = picture([SIZE, SIZE], drop(55, 69, glow({ radius: 0.6 }, [0.7, '#FFF3B0'], [1, '#FFDB6B'])), {
  air: 10,
});

const number = (place: number, colours: readonly string[], edge: string) =>
  picture(
    [40, 40],
    disc(20, 20, 19, ink) +
      disc(20, 20, 16.5, fade(teal.middle, teal.deep)) +
      lettering(20, 20, String(place), { size: 26, colours, edge, edgeWidth: 4 }),
    { air: 2 },
  );

const PLACES = [1, 2, 3, 4, 5, 6];
export default sheet({
  ...each('stone_kuang_{0}', PLACES, frame),
  stone_light: light,
  ...each('stone_pos_{0}', PLACES, (place) => number(place, [gold.pale, gold.light], gold.deep)),
});
