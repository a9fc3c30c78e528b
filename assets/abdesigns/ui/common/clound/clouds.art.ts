import { box, disc, fadeBetween, group, picture, sheet } from '../../../../art';
import { cloudScroll, faint } from '../../../../kit/draw';

const [WIDTH, HEIGHT] = [470, 1680];
const PUFF = 150;
const white = '#FFFFFF';
/** The colours of the clouds, from the edge of the screen to its middle. */
const light = fadeBetween([0, 0, 390, 0], '#FFEBD2', '#FFFFFF');

/** A wall of clouds with its rounded side on the right. */
function wall(edge: number, colour: string, shift: number): string {
  const puffs = Array.from({ length: HEIGHT / PUFF + 1 }, (_, i) =>
    disc(edge - 80 + (i % 3) * 14, i * PUFF + shift, 96 + (i % 2) * 16, colour),
  );
  return box(-4, -4, edge - 60, HEIGHT + 8, 0, colour) + puffs.join('');
}

/** Small clouds within the wall, each with an ornament. */
const curls = Array.from({ length: 9 }, (_, i) => {
  const puff = [disc(-44, 8, 44, white), disc(8, -14, 58, white), disc(62, 10, 42, white)].join('');
  const shade = group(0, 10, puff.replaceAll(white, '#FBDDBD'), {}, faint(0.55));
  return group(i % 2 ? 262 : 96, 70 + i * 186, shade + puff + cloudScroll(8, 6, 1, '#F3C58E'));
});

/** The clouds that close over the screen from the left. Mirrored, the same picture closes from the right. */
export default sheet({
  bank: picture(
    [WIDTH, HEIGHT],
    wall(448, '#F2C9A6', 60) + wall(420, '#FFE6CB', 20) + wall(390, light, 95) + curls.join(''),
    { apart: true },
  ),
});
