import {
  blur,
  disc,
  fade,
  fadeBetween,
  glow,
  group,
  line,
  outline,
  oval,
  path,
  pattern,
  box,
} from '../../art';
import { gold, ink, mix, night } from '../colours';
import { faint, goldAcross, goldWire, rays, shadow } from '../draw';
import { cloudScroll, star } from '../draw/signs';
import { chances, type Tones } from './put';
import { OVERHANG } from './sky';

/*
 * The great gate that summons heroes, seen from its stairs. The middle of its ring is at (360, 424), the middle of
 * the stage in front of it at (360, 668).
 */

export const CALLING = { middle: 424, stage: 668, light: 178 } as const;

const scrolls = pattern(120, 120, cloudScroll(60, 60, 0.8, '#fff'), 'rotate(-12)');
const everywhere = (fill: string, more = '') => box(0, -OVERHANG, 720, 1280 + 2 * OVERHANG, 0, fill, more);

const { middle, stage, light: inside } = CALLING;

const gem = (enamel: string) => (turn: number) =>
  group(
    360,
    middle,
    path('M0-232l11 14l-11 14l-11-14Z', '#FFF3B8', outline(ink, 3)) + path('M0-226l6 8l-6 8l-6-8Z', enamel),
    { turn },
  );

/** Stars in the night sky around the gate. */
function sparks(colour: string): string {
  const chance = chances(11);
  return Array.from({ length: 46 }, () => {
    const [x, y, size] = [chance() * 720, -160 + chance() * 1000, 2 + chance() * 5];
    return path(
      `M${x} ${y - size * 2}L${x + size * 0.5} ${y - size * 0.5}L${x + size * 2} ${y}L${x + size * 0.5} ${y + size * 0.5}` +
        `L${x} ${y + size * 2}L${x - size * 0.5} ${y + size * 0.5}L${x - size * 2} ${y}L${x - size * 0.5} ${y - size * 0.5}Z`,
      colour,
      faint(0.35 + chance() * 0.55),
    );
  }).join('');
}

const column = (side: 1 | -1): string =>
  group(
    360 + side * 268,
    stage - 12,
    oval(0, 6, 52, 14, ink, shadow(0.4, 6)) +
      box(-30, -214, 60, 214, 8, fade('#FFF3DC', '#D9BFA8', '#9C7C8C'), outline(ink, 4)) +
      box(12, -208, 14, 200, 5, '#7A5A78', faint(0.28)) +
      box(-38, -18, 76, 26, 8, fade('#FFF9EA', '#C7A999'), outline(ink, 4)) +
      box(-38, -232, 76, 24, 8, goldWire, outline(ink, 4)) +
      disc(0, -262, 44, '#FFE9A0', `${faint(0.5)} ${blur(14)}`) +
      path(
        'M0-312Q30-276 24-252A25 25 0 0 1-24-252Q-26-266-12-280Q-10-266-2-266Q-8-290 0-312Z',
        fade('#FFF6C4', '#FFB52E', '#F4694F'),
        outline(ink, 3.6),
      ) +
      path('M2-282Q14-262 10-250A11 11 0 0 1-12-250Q-12-258-6-264Q-2-258 2-260Q-2-270 2-282Z', '#FFFBE0'),
    { scale: [side, 1] },
  );

/** The hall of the gate in the colours of a summoning pool, from light to dark. */
export function callingHall([light, tone, dark]: Tones): string {
  const rim = 232;
  return (
    everywhere(
      fade(
        [0, mix(dark, ink, 0.45)],
        [0.32, tone],
        [0.56, dark],
        [0.78, mix(dark, ink, 0.7)],
        [1, night.ground],
      ),
    ) +
    disc(360, middle, 520, glow({}, [0, light, 0.9], [0.5, light, 0.32], [1, light, 0])) +
    group(360, middle, rays(0, 0, 1200, 18, '#fff', 0.09), { turn: 4 }) +
    everywhere(scrolls, faint(0.045)) +
    sparks('#FFFBE0') +
    disc(360, middle, rim + 18, light, `${faint(0.7)} ${blur(22)}`) +
    disc(360, middle, rim, ink) +
    disc(360, middle, rim - 5, goldWire) +
    disc(360, middle, rim - 15, gold.deep) +
    disc(360, middle, rim - 18, fade(light, tone, dark)) +
    disc(360, middle, rim - 26, 'none', `${outline('#fff', 2.5)} ${faint(0.35)}`) +
    disc(360, middle, inside + 14, ink) +
    disc(360, middle, inside + 11, goldWire) +
    disc(360, middle, inside + 1, mix(dark, ink, 0.5)) +
    Array.from({ length: 12 }, (_, i) => gem(light)(i * 30)).join('') +
    path(
      `M296 ${middle - rim + 18}Q328 ${middle - rim - 14} 360 ${middle - rim - 46}Q392 ${middle - rim - 14} 424 ${middle - rim + 18}Q360 ${middle - rim - 4} 296 ${middle - rim + 18}Z`,
      goldWire,
      outline(ink, 4),
    ) +
    star(360, middle - rim - 8, 17) +
    column(-1) +
    column(1) +
    oval(360, stage + 26, 330, 74, ink, shadow(0.5, 12)) +
    path(
      `M56 ${stage + 4}V${stage + 34}A304 70 0 0 0 664 ${stage + 34}V${stage + 4}Z`,
      fade('#C9A796', '#7C5A72'),
      outline(ink, 4),
    ) +
    oval(360, stage + 4, 304, 68, fade('#FFF3DC', '#D8BEAA'), outline(ink, 4)) +
    path(
      `M96 ${stage - 12}V${stage + 2}A264 58 0 0 0 624 ${stage + 2}V${stage - 12}Z`,
      fade('#E2C6B0', '#9C7C8C'),
      outline(ink, 3.6),
    ) +
    oval(360, stage - 12, 264, 58, fade('#FFF9EA', '#E6CDB6'), outline(ink, 3.6)) +
    oval(360, stage - 13, 226, 48, fade(tone, dark), outline('#B9651B', 3)) +
    oval(360, stage - 13, 219, 45, 'none', outline(goldAcross, 4)) +
    oval(360, stage - 17, 140, 26, light, faint(0.4)) +
    everywhere(fadeBetween([0, 690, 0, 900], [0, night.veil, 0], [1, night.veil, 0.72]))
  );
}

/** The light that turns inside the ring, drawn around the ring's middle. */
export function callingLight([light, tone, dark]: Tones): string {
  const arm = (radius: number, turn: number, width: number, alpha: number) =>
    group(
      0,
      0,
      line(
        `M${radius} 0A${radius} ${radius} 0 0 1 ${-radius * 0.5} ${radius * 0.866}`,
        '#fff',
        width,
        faint(alpha),
      ),
      { turn },
    );
  return (
    disc(
      0,
      0,
      inside,
      glow(
        { radius: 0.52 },
        [0, '#FFFFFF'],
        [0.2, mix(light, '#FFFFFF', 0.6)],
        [0.5, light],
        [0.82, tone],
        [1, dark],
      ),
    ) +
    [0, 120, 240]
      .map(
        (turn) =>
          arm(inside * 0.86, turn, 9, 0.55) +
          arm(inside * 0.66, turn + 50, 12, 0.7) +
          arm(inside * 0.45, turn + 95, 10, 0.85) +
          arm(inside * 0.26, turn + 140, 7, 0.9),
      )
      .join('') +
    Array.from({ length: 9 }, (_, i) =>
      group(0, 0, star(inside * (0.5 + (i % 3) * 0.17), 0, 7), { turn: i * 40 }),
    ).join('')
  );
}
