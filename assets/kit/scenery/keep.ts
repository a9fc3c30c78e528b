import { box, disc, fade, fadeAcross, fadeBetween, glow, line, outline, oval, path } from '../../art';
import { ink, mix } from '../colours';
import { faint, goldWire } from '../draw/fills';
import { star } from '../draw/signs';
import { banner } from './buildings';
import { torch } from './lights';
import { bush, pine } from './plants';
import { chances, put } from './put';
import { clouds, hills, OVERHANG, skyDownTo, sun } from './sky';

/*
 * A round tower at night, which players climb for stars. Its floors are pictures that join without a gap.
 */

/** Heights of the tower's rows, all 720 wide. The row of the next fight is higher. */
export const KEEP = { width: 720, floor: 178, next: 349 } as const;

const STONE = fadeAcross([0, '#E9DFFA'], [0.3, '#BCA9E0'], [0.72, '#7A66AE'], [1, '#453572']);
const LEDGE = fadeAcross([0, '#FFF9EA'], [0.3, '#E0D0EC'], [0.72, '#9A86C0'], [1, '#5C4A8C']);
const HALF = 214;
/** How strongly the edges of the round tower are curved. */
const BEND = 20;

const drum = (half: number, from: number, to: number) =>
  `M${-half} ${from}V${to}Q0 ${to + 2 * BEND} ${half} ${to}V${from}Q0 ${from + 2 * BEND} ${-half} ${from}Z`;

function blocks(from: number, to: number): string {
  const rows = Math.round((to - from) / 36);
  return Array.from({ length: rows }, (_, i) => {
    const y = from + ((to - from) * i) / rows;
    const seams = [-0.86, -0.58, -0.2, 0.22, 0.6, 0.87].map((share) => {
      const x = (share + (i % 2) * 0.13) * HALF;
      const down = y + BEND * (1 - (x / HALF) ** 2);
      return `M${x.toFixed(0)} ${down.toFixed(0)}v${((to - from) / rows).toFixed(0)}`;
    });
    return `M${-HALF} ${y}Q0 ${y + 2 * BEND} ${HALF} ${y}${seams.join('')}`;
  }).join('');
}

/** The ring on top of a floor, on which the next floor stands. */
const ledge = () =>
  path(drum(HALF + 18, 20, 40), fadeAcross('#8E7AB8', '#5C4A8C', '#35265E'), outline(ink, 3.4)) +
  path(drum(HALF + 32, -6, 22), LEDGE, outline(ink, 4)) +
  line(`M${-HALF - 28} 0Q0 ${2 * BEND} ${HALF + 28} 0`, '#FFFFFF', 3, faint(0.6));

/** The wall of a floor, with the lower end of the floor above. It reaches below the ring of the floor under it. */
const tower = (height: number) =>
  box(-HALF, 0, 2 * HALF, 44, 0, STONE) +
  path(drum(HALF, 10, height), STONE, outline(ink, 4)) +
  line(blocks(34, height), '#4A3A7A', 2.6, faint(0.35));

const door = (width: number, height: number, lit: boolean) => {
  const arch = (by: number) => {
    const [half, top] = [width / 2 - by, height - by];
    return `M${-half} 0V${-height * 0.55}Q${-half} ${-top} 0 ${-top}Q${half} ${-top} ${half} ${-height * 0.55}V0Z`;
  };
  return (
    path(arch(-11), LEDGE, outline(ink, 4)) +
    path(
      arch(0),
      lit ? fade('#8E3A3E', '#FFB54A', '#FFF3B0') : fade('#1B1030', '#3A2A5E'),
      outline(ink, 3.6),
    ) +
    (lit ? disc(0, -height * 0.36, width * 0.5, glow({}, [0, '#FFFBE0', 0.9], [1, '#FFE08A', 0])) : '')
  );
};

/** A floor that is won, or still dark: 178 high, with 30 more below. Its stars stand beside the door. */
export const keepFloor = (won: boolean) =>
  put(
    360,
    0,
    tower(178) +
      put(0, 194, door(74, 104, won)) +
      (won ? torch(-80, 132) + torch(80, 132) : path(drum(HALF, 10, 178), ink, faint(0.36))) +
      ledge(),
  );

/** The floor of the next fight, with an open gate full of light: 349 high, with 30 more below. */
export const keepNext = () =>
  oval(360, 176, 420, 174, glow({}, [0, '#FFF0A0', 0.9], [0.6, '#FFC93C', 0.45], [1, '#FFC93C', 0])) +
  put(
    360,
    0,
    tower(349) +
      put(0, 366, door(228, 250, true)) +
      torch(-160, 214) +
      torch(160, 214) +
      path('M-52 88H52L40 128Q0 146-40 128Z', goldWire, outline(ink, 4)) +
      star(0, 112, 17) +
      ledge(),
  );

/** The top of the tower, 178 high. */
export const keepCrown = () =>
  put(
    360,
    0,
    disc(0, 130, 200, glow({}, [0, '#C8B4F4', 0.5], [1, '#C8B4F4', 0])) +
      put(0, 160, banner(0, 150, ['#FF9C7C', '#C43B36'])) +
      Array.from({ length: 7 }, (_, i) => {
        const x = (i - 3) * 74;
        const y = 132 + BEND * (1 - (x / 250) ** 2);
        return box(x - 24, y, 48, 62, 5, fade('#E9DFFA', '#9A86C0'), outline(ink, 4));
      }).join(''),
  );

/** The foot of the tower, 178 high. */
export const keepFoot = () =>
  put(
    360,
    0,
    path(
      'M-420 60Q-200-10 0-10T420 60V200H-420Z',
      fade([0, '#4F8C84'], [0.45, '#2C5C66'], [0.88, '#1E3E52']),
      outline(ink, 4),
    ) +
      path(drum(HALF + 12, 0, 34), STONE, outline(ink, 4)) +
      ledge() +
      put(-276, 116, pine(['#6CB49C', '#2C6E70', '#1C3E58']), 1) +
      put(290, 124, pine(['#6CB49C', '#2C6E70', '#1C3E58']), 1.06) +
      put(-190, 78, bush('#6CC09A', '#2C6A68'), 1.3) +
      put(206, 86, bush('#A88CDC', '#543A8C'), 1.2) +
      path('M-60 62H60L96 190H-96Z', fade([0, '#B8B4D8'], [0.9, '#847CB0']), outline(ink, 3.6)),
  );

/** The night around the tower. */
export function keepSky(): string {
  const chance = chances(31);
  const stars = Array.from({ length: 90 }, () => {
    const [x, y] = [chance() * 720, -180 + chance() * 1180];
    return `M${x.toFixed(0)} ${y.toFixed(0)}h.1`;
  });
  return (
    skyDownTo(1180, '#150F40', '#2A2474', '#5A3CA0', '#B066B8', '#F4A08C') +
    line(stars.slice(0, 60).join(''), '#FFF6CF', 4, faint(0.75)) +
    line(stars.slice(60).join(''), '#FFFFFF', 7, faint(0.85)) +
    sun(
      130,
      260,
      56,
      250,
      [
        [0, '#F4ECFF', 0.8],
        [0.3, '#C8B4F4', 0.4],
        [1, '#C8B4F4', 0],
      ],
      '#FFF9E0',
    ) +
    disc(112, 246, 50, '#FFF3C8', faint(0.5)) +
    clouds([
      { at: [620, 180], scale: 1.2, alpha: 0.35, lower: '#B49CE4' },
      { at: [70, 470], scale: 1, alpha: 0.4, lower: '#C49CE0' },
      { at: [660, 640], scale: 1.3, alpha: 0.45, lower: '#E0A4D0' },
      { at: [60, 840], scale: 1.4, alpha: 0.5, lower: '#F0B4B8' },
    ]) +
    hills(
      'M-10 1100L90 930L190 1030L310 880L430 1020L540 900L640 1010L740 930V1200H-10Z',
      [880, 1180],
      ['#4A3A8C', '#9C5C9C'],
      0.85,
    ) +
    box(0, 1150, 720, 130 + OVERHANG, 0, mix('#9C5C9C', ink, 0.5)) +
    box(0, 1150, 720, 130, 0, fadeBetween([0, 1150, 0, 1280], '#9C5C9C', mix('#9C5C9C', ink, 0.5)))
  );
}
