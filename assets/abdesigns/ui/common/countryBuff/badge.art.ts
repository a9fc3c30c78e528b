import { disc, each, fade, outline, path, picture, sheet } from '../../../../art';
import { coral, ink, leaf, sky, teal } from '../../../../kit/colours';
import { glyph, goldRing } from '../../../../kit/draw';

/*
 * The badge of a team's bonus for countries: a ring of eight marks, one for each hero.
 */

const SIZE = [100, 100] as const;
const PLACES = [1, 2, 3, 4, 5, 6, 7, 8] as const;
const [INNER, OUTER] = [25, 43];
const HALF = 19;

const at = (radius: number, degrees: number): string => {
  const angle = ((degrees - 90) * Math.PI) / 180;
  return `${(50 + radius * Math.cos(angle)).toFixed(2)} ${(50 + radius * Math.sin(angle)).toFixed(2)}`;
};

/** A piece of the ring, clockwise from the top. */
function piece(place: number): string {
  const middle = (place - 0.5) * 45;
  const [from, to] = [middle - HALF, middle + HALF];
  return (
    `M${at(INNER, from)}L${at(OUTER, from)}A${OUTER} ${OUTER} 0 0 1 ${at(OUTER, to)}` +
    `L${at(INNER, to)}A${INNER} ${INNER} 0 0 0 ${at(INNER, from)}Z`
  );
}

const mark = (place: number, colours: readonly [string, string, string]) =>
  picture(SIZE, path(piece(place), fade(...colours), outline('#FFFFFF', 1.6)));

const empty = PLACES.map((place) => path(piece(place), '#1B1030', 'opacity=".45"')).join('');

export default sheet({
  zd_zy_bg3: picture(SIZE, goldRing(50, 50, 50) + disc(50, 50, 45.5, fade(teal.dark, teal.deep)) + empty, {
    air: 2,
  }),
  zd_zy_bg1: picture(
    SIZE,
    disc(50, 50, 21, ink) +
      disc(50, 50, 18.5, fade(teal.light, teal.dark)) +
      glyph(50, 50, 25, 'flag-objective', '#FFF3C4'),
  ),
  light: picture(SIZE, disc(50, 50, 44, 'none', outline('#FFF6CF', 7))),
  ...each('zd_zy_bule{0}', PLACES, (place) => mark(place, [sky.light, sky.middle, sky.dark])),
  ...each('zd_zy_green{0}', PLACES, (place) => mark(place, [leaf.light, leaf.middle, leaf.dark])),
  ...each('zd_zy_red{0}', PLACES, (place) => mark(place, [coral.light, coral.middle, coral.dark])),
});
