import {
  blur,
  box,
  clip,
  disc,
  fade,
  fadeAcross,
  fadeBetween,
  glow,
  group,
  line,
  outline,
  oval,
  path,
} from '../../art';
import { coral, gold, ink } from '../colours';
import { faint, goldWire, rays } from '../draw';
import { lantern } from './lights';
import { podium } from './pages';
import { put, type Tones } from './put';
import { OVERHANG } from './sky';

/*
 * The hall in which players ask for blessings. The middle of its stage is at (360, 640), at the top of stairs and
 * in front of a round window. Tall phones show more of the vault and of the stairs.
 */

const MARBLE: Tones = ['#BFEDE4', '#4C9CA8', '#1C5470'];
const FLOOR = 706;

/** A pillar from the vault to the floor, with its middle at x. */
const pillar = (x: number, width: number, foot: number, [light, middle, dark]: Tones) => {
  const half = width / 2;
  const band = (y: number) => box(x - half - 7, y, width + 14, 20, 6, goldWire, outline(ink, 4));
  return (
    box(x - half, -OVERHANG, width, foot + OVERHANG, 0, fadeAcross(light, middle, dark), outline(ink, 4)) +
    line(
      [-0.24, 0.04, 0.28].map((at) => `M${(x + at * width).toFixed(0)} ${-OVERHANG}V${foot - 40}`).join(''),
      dark,
      3.4,
      faint(0.4),
    ) +
    band(foot - 62) +
    box(x - half - 12, foot - 42, width + 24, 46, 7, fade(light, middle), outline(ink, 4))
  );
};

/** The round window behind the stage: a flower of coloured glass in the sun. */
function sunWindow(x: number, y: number, radius: number): string {
  const lead = outline('#2F7C8C', 5);
  const around = (count: number, shapes: string) =>
    Array.from({ length: count }, (_, i) => group(0, 0, shapes, { turn: (i * 360) / count })).join('');
  const petal = path(`M0-34Q44-78 0-${radius - 42}Q-44-78 0-34Z`, fade('#FFC48C', '#FFF3B8'), lead);
  return group(
    x,
    y,
    disc(0, 0, radius * 1.5, glow({}, [0, '#FFF3B8', 0.8], [0.6, '#FFF3B8', 0.35], [1, '#FFF3B8', 0])) +
      disc(0, 0, radius + 19, ink) +
      disc(0, 0, radius + 15, goldWire) +
      disc(0, 0, radius + 3, gold.deep) +
      disc(0, 0, radius, fade('#B8F0E4', '#6CC4C4')) +
      around(12, disc(0, 22 - radius, 15, '#FFE9A8', lead)) +
      around(8, petal) +
      disc(0, 0, 36, goldWire, lead) +
      disc(0, 0, radius, glow({}, [0, '#FFFFFF', 0.9], [0.5, '#FFF6CF', 0.4], [1, '#FFF6CF', 0])),
  );
}

/** Steps that come down from the stage, with a carpet over them. */
function stairs(): string {
  const steps = Array.from({ length: 11 }, (_, i) => {
    const y = FLOOR + 20 + i * 30 + i * i * 4.6;
    const next = FLOOR + 20 + (i + 1) * 30 + (i + 1) * (i + 1) * 4.6;
    const half = 270 + i * 34;
    const cloth = 108 + i * 13;
    const rise = (next - y) * 0.45;
    return (
      box(360 - half, y, half * 2, next - y, 4, fade('#7FC4C4', '#4C98A6'), outline(ink, 3.6)) +
      box(360 - half, next - rise, half * 2, rise, 4, fade('#2F7488', '#1F566E')) +
      box(360 - cloth, y - 1, cloth * 2, next - y + 1, 0, gold.middle) +
      box(360 - cloth + 9, y - 1, cloth * 2 - 18, next - y + 1, 0, fade(coral.middle, coral.dark)) +
      box(360 - cloth, next - rise, cloth * 2, rise, 0, coral.deep, faint(0.6))
    );
  });
  return steps.join('');
}

/** A bowl of fire on a tall foot; it stands at (0, 0). */
const lamp = () =>
  oval(0, 2, 36, 10, ink, faint(0.35)) +
  path('M-24 0L-7-18V-128H7V-18L24 0Z', fadeAcross(gold.pale, gold.middle, gold.dark), outline(ink, 4)) +
  disc(0, -164, 54, '#FFD27A', `${faint(0.5)} ${blur(16)}`) +
  path('M-38-150H38Q32-120 0-118Q-32-120-38-150Z', goldWire, outline(ink, 4)) +
  path(
    'M2-214Q32-180 24-155A24 20 0 0 1-24-155Q-25-170-12-184Q-10-174-2-174Q-8-196 2-214Z',
    fade('#FFF6C4', '#FFB52E', '#F4694F'),
    outline(ink, 3.6),
  );

export function sanctum(): string {
  const arch = `M104 ${FLOOR}V190A256 256 0 0 1 616 190V${FLOOR}Z`;
  return (
    box(
      0,
      -OVERHANG,
      720,
      1280 + 2 * OVERHANG,
      0,
      fadeBetween([0, -OVERHANG, 0, 760], '#123C58', '#1F6478', '#2F8494'),
    ) +
    // the apse
    path(arch, goldWire, outline(ink, 26)) +
    path(arch, fadeBetween([0, -60, 0, FLOOR], '#4FA6B4', '#8FD4CC', '#3C8C9C'), outline(gold.middle, 12)) +
    `<g ${clip(path(arch, ink))}>${group(360, 300, rays(0, 0, 700, 18, '#fff', 0.12), { turn: 5 })}</g>` +
    sunWindow(360, 270, 168) +
    pillar(112, 52, FLOOR, MARBLE) +
    pillar(608, 52, FLOOR, MARBLE) +
    box(
      0,
      FLOOR - 6,
      720,
      790 + OVERHANG,
      0,
      fadeBetween([0, FLOOR, 0, 1280], '#3C8C9C', '#1C5470'),
      outline(ink, 4),
    ) +
    stairs() +
    pillar(18, 76, 800, MARBLE) +
    pillar(702, 76, 800, MARBLE) +
    podium('#FFF0B8') +
    put(50, 1012, lamp(), 0.8) +
    put(670, 1012, lamp(), 0.8) +
    [208, 512].map((x) => line(`M${x} ${-OVERHANG}V-86`, gold.dark, 5) + lantern(x, -58, 1.7)).join('') +
    box(0, 900, 720, 380 + OVERHANG, 0, fade([0, '#0F3048', 0], [0.6, '#0F3048', 0.62], [1, '#0F3048', 0.7]))
  );
}
