import { blur, box, disc, fade, fadeAcross, fadeBetween, glow, line, outline, oval, path } from '../../art';
import { ink } from '../colours';
import { faint, goldAcross, goldWire } from '../draw/fills';
import { cloudScroll } from '../draw/signs';
import { glazing, posts, roof, roofs, step } from './buildings';
import { boat, islet } from './ground';
import { lantern } from './lights';
import { bush, flower, lotus, pine, tree } from './plants';
import { chances, put } from './put';
import { clouds, hills, lake, OVERHANG, skyDownTo, sun } from './sky';

/*
 * A tower that players climb. Its storeys join without a gap, so that a list of them looks like one tower: from the
 * islet at its foot to the hall below its spire. Sky and clouds behind the tower do not scroll.
 */

/** Heights of the tower's rows, all 720 wide. The guard of a floor stands `feet` above the floor's lower edge. */
export const PAGODA = { width: 720, floor: 378, base: 1134, top: 807, feet: 94 } as const;

const WALL = ['#FFF3DC', '#E2C09A'] as const;
const POST = ['#F27A5E', '#A92F38'] as const;

/** A rail of short posts between two places. */
function rail(from: number, to: number, y: number, [light, dark]: readonly [string, string]): string {
  const count = Math.round((to - from) / 34);
  const slats = Array.from({ length: count - 1 }, (_, i) => {
    const x = from + ((i + 1) * (to - from)) / count;
    return `M${x.toFixed(1)} ${y + 6}v30`;
  }).join('');
  return (
    line(slats, ink, 11) +
    line(slats, light, 5.5) +
    box(from, y - 4, to - from, 12, 5, fade(light, dark), outline(ink, 3.6)) +
    [from + 4, to - 4]
      .map(
        (x) =>
          box(x - 8, y - 14, 16, 56, 4, fadeAcross(light, dark), outline(ink, 3.6)) +
          disc(x, y - 17, 8, goldWire, outline(ink, 3)),
      )
      .join('')
  );
}

/** The open room of a floor, lit while a guard is in it. */
const bay = (lit: boolean) =>
  path(
    'M-112 0V-146Q-112-178-78-178H78Q112-178 112-146V0Z',
    lit ? fade('#7A3A3A', '#FFB54A', '#FFE9A8') : fade('#2B1938', '#4A2A52', '#6E4664'),
    outline(ink, 4),
  ) +
  (lit ? disc(0, -70, 96, glow({}, [0, '#FFF6CF', 0.95], [1, '#FFE08A', 0])) : '') +
  path(
    'M-112-146Q-112-178-78-178H78Q112-178 112-146Q60-160 0-160T-112-146Z',
    lit ? '#C43B36' : '#5A3A5E',
    outline(ink, 3.4),
  ) +
  line('M-104-148Q-56-158 0-158T104-148', '#FFDB6B', 3.4, faint(lit ? 1 : 0.4));

/**
 * A storey: roof, wall, balcony and the board below. 378 high, with its middle at x = 0 and its upper edge at y =
 * 0.
 */
const storey = (lit: boolean) =>
  (lit ? oval(0, 189, 400, 188, glow({}, [0, '#FFF3B0', 1], [0.7, '#FFE27A', 0.6], [1, '#FFC93C', 0])) : '') +
  box(-214, 70, 428, 210, 4, fade(...WALL), outline(ink, 4)) +
  box(-212, 84, 424, 34, 0, '#7A4A6A', faint(0.3)) +
  box(112, 88, 100, 190, 0, '#7A4A6A', faint(0.14)) +
  glazing(-163, 128, 60, 88) +
  glazing(163, 128, 60, 88) +
  put(0, 276, bay(lit)) +
  put(0, 276, posts([-208, -118, 118, 208], 192, POST)) +
  put(0, 84, roof(660, 84, roofs.coral, 0.66)) +
  lantern(-296, 114, 0.9) +
  lantern(296, 114, 0.9) +
  path('M-292 272H292L306 292H-306Z', fade('#FFF9EA', '#D9BFA8'), outline(ink, 4)) +
  rail(-292, -118, 252, POST) +
  rail(118, 292, 252, POST) +
  box(-296, 290, 592, 94, 10, fade('#A8473C', '#6E2638'), outline(ink, 4)) +
  box(-286, 299, 572, 74, 7, 'none', `${outline('#F2A533', 3)} ${faint(0.8)}`) +
  cloudScroll(-30, 338, 0.95, '#E8874A') +
  cloudScroll(120, 338, 0.95, '#E8874A', true) +
  box(-300, 288, 600, 6, 0, goldAcross);

/** A floor of the tower; `lit` for the next one to fight for. */
export const pagodaFloor = (lit = false) => put(360, 0, storey(lit));

const spire = () =>
  disc(0, -70, 90, '#FFE78A', `${faint(0.55)} ${blur(18)}`) +
  box(-7, -70, 14, 76, 4, goldWire, outline(ink, 4)) +
  [0, 1, 2].map((i) => oval(0, -12 - i * 20, 26 - i * 6, 8 - i, goldWire, outline(ink, 3.6))).join('') +
  path('M0-132L20-98L0-70L-20-98Z', fade('#FFC3A8', '#F4694F', '#A92F38'), outline(ink, 4)) +
  path('M0-122L11-99H-11Z', '#fff', faint(0.7));

/** The highest floor of a group, with the hall of its treasure. The chest stands 452 above the lower edge. */
export const pagodaTop = (lit = false) =>
  put(
    360,
    0,
    put(0, 148, spire()) +
      box(-150, 238, 300, 176, 4, fade(...WALL), outline(ink, 4)) +
      path(
        'M-104 414V288Q-104 258-74 258H74Q104 258 104 288V414Z',
        fade('#7A3A3A', '#FFB54A', '#FFE9A8'),
        outline(ink, 4),
      ) +
      disc(0, 350, 96, glow({}, [0, '#FFFBE0', 0.9], [1, '#FFE08A', 0])) +
      put(0, 414, posts([-142, -112, 112, 142], 176, POST)) +
      put(0, 252, roof(470, 108, roofs.coral, 0.3)) +
      lantern(-204, 282, 0.8) +
      lantern(204, 282, 0.8) +
      path('M-206 412H206L216 432H-216Z', fade('#FFF3DC', '#D9BFA8'), outline(ink, 4)) +
      put(0, 429, storey(lit)),
  );

/** The y at which the lake begins at the foot of the tower, in the haze. */
const SHORE = 470;
const water = () =>
  box(-2, SHORE - 130, 724, 160, 0, fade([0, '#FFDDA2', 0], [1, '#FFDDA2', 1])) + lake(SHORE + 28, 640, 560);

/** The gate at the foot of the tower, on an islet in the lake, without a fight. */
export const pagodaBase = () =>
  water() +
  put(
    360,
    600,
    islet(690, 190, 40) +
      put(-290, -14, pine(), 1.7) +
      put(296, -8, tree(), 1.6) +
      put(-236, 40, bush(), 1.2) +
      put(246, 38, bush(), 1.1),
  ) +
  put(360, 0, storey(true)) +
  put(360, 552, step(520, 172)) +
  put(360, 600, step(620, 48)) +
  Array.from({ length: 6 }, (_, i) =>
    box(268 - i * 9, 386 + i * 37, 184 + i * 18, 35, 4, fade('#FFF9EA', '#CDB09C'), outline(ink, 3.6)),
  ).join('') +
  [-1, 1].map((way) => put(360 + way * 190, 470, lantern(0, 0, 1.5))).join('') +
  flower(150, 660, '#FF9CC0') +
  flower(168, 672, '#FFF3B8') +
  flower(560, 668, '#FF9CC0') +
  put(150, 850, boat(), 1.3) +
  put(590, 800, lotus(), 1.3) +
  put(470, 940, lotus(false), 1.2) +
  put(620, 1000, lotus(), 1.5) +
  box(0, 860, 720, 274, 0, fade([0, ink, 0], [1, ink, 0.45]));

/** The sky behind the tower. The hills sink as the player climbs. */
export function pagodaSky(): string {
  const chance = chances(19);
  const far = Array.from({ length: 6 }, (_, i) => ({
    at: [chance() * 720, 60 + i * 150 + chance() * 60] as const,
    scale: 0.7 + chance() * 0.9,
    alpha: 0.5 + chance() * 0.35,
  }));
  return (
    skyDownTo(1100, '#1D4E8C', '#4F9CC4', '#A9DCDC', '#FFE4B0', '#FFC48A') +
    sun(560, 300, 64, 360, [
      [0, '#FFF8D6', 0.95],
      [0.3, '#FFE9A8', 0.5],
      [1, '#FFE0A0', 0],
    ]) +
    clouds(far) +
    hills(
      'M-10 1010L80 850L170 930L280 790L380 920L500 810L600 930L680 850L740 930V1110H-10Z',
      [790, 1080],
      ['#86BFC6', '#F5D7A8'],
      0.8,
    ) +
    lake(1060, 230, 560) +
    box(0, 1060, 720, 220 + OVERHANG, 0, fadeBetween([0, 1060, 0, 1280], [0, ink, 0], [1, ink, 0.4]))
  );
}
