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
import { gold, ink, mix } from '../colours';
import { chest } from '../draw/chest';
import { faint, goldAcross, goldWire, shadow } from '../draw/fills';
import { icon } from '../draw/glyph';
import { gradeEmblem } from '../draw/grades';
import { cloudScroll } from '../draw/signs';
import { banner, roofs } from './buildings';
import { palace, portalLight } from './halls';
import { type Land, lands } from './lands';
import { torch } from './lights';
import { bush, leaves, tree } from './plants';
import { chances, put, type Tones } from './put';
import { cloud, OVERHANG } from './sky';

/*
 * A tower of gates to game modes, one gate a storey. Storeys join without a gap, so that a list of them looks like
 * one tower. Each gate shows a view of the place behind it.
 */

/** The size of a storey. The gate's sign stands above `sill`, its remaining time below. */
export const STOREY = { width: 720, height: 300, sill: 246 } as const;

interface Storey {
  /** Colours of the wall, from the lit to the shaded part. */
  readonly stone: Tones;
  readonly cloth: readonly [string, string];
  /** The view through the gate, which is 232 wide; its middle is (0, 0). */
  readonly view: string;
}

const GATE = 'M-116 118V0A116 100 0 0 1 116 0V118Z';
const gateOf = (scale: number, fill: string) => path(GATE, fill, `transform="scale(${scale})"`);

/** The stone blocks of the wall, in rows. */
function courses(shade: string): string {
  const chance = chances(41);
  const joints = Array.from({ length: 6 }, (_, row) => {
    const y = 22 + row * 37;
    const seams = Array.from({ length: 7 }, (_, i) => {
      const x = (i + 0.5 + (row % 2) * 0.5) * 104 + chance() * 18;
      return `M${x.toFixed(0)} ${y}v37`;
    });
    return `M0 ${y}H720${seams.join('')}`;
  });
  return line(joints.join(''), shade, 2.4, faint(0.28));
}

const column = (x: number, [light, middle, dark]: Tones) =>
  group(
    x,
    0,
    box(-26, 14, 52, 232, 4, fadeAcross(light, middle, dark), outline(ink, 4)) +
      line('M-12 44V214M0 44V214M12 44V214', dark, 3, faint(0.4)) +
      box(-33, 12, 66, 20, 6, goldWire, outline(ink, 3.6)) +
      box(-34, 224, 68, 22, 6, fade(light, middle), outline(ink, 3.6)),
  );

/** A banner for a number: 112 wide, its middle at (x, 130). */
const cloth = (x: number, [light, dark]: readonly [string, string]) =>
  group(
    x,
    0,
    path('M-54 50H54V186L0 212L-54 186Z', ink, shadow(0.35, 5)) +
      path('M-54 46H54V182L0 208L-54 182Z', fade(light, dark), outline(ink, 4)) +
      path('M-45 52H45V177L0 198L-45 177Z', 'none', `${outline(gold.light, 2.6)} ${faint(0.85)}`) +
      path('M-54 46H-22V195L-54 182Z', '#fff', faint(0.14)) +
      cloudScroll(0, 166, 0.56, gold.light) +
      box(-64, 38, 128, 13, 6.5, goldWire, outline(ink, 3.6)) +
      disc(-66, 44.5, 8, goldWire, outline(ink, 3.4)) +
      disc(66, 44.5, 8, goldWire, outline(ink, 3.4)),
  );

/** A storey with its gate. */
export function storey({ stone, cloth: cloths, view }: Storey): string {
  const [light, middle, dark] = stone;
  const voussoirs = Array.from({ length: 9 }, (_, i) => {
    const turn = (Math.PI * (i + 0.5)) / 9;
    const [x, y] = [Math.cos(turn), -Math.sin(turn)];
    return `M${(x * 121).toFixed(0)} ${(y * 105).toFixed(0)}L${(x * 137).toFixed(0)} ${(y * 118).toFixed(0)}`;
  });
  return (
    box(-2, 0, 724, 248, 0, fadeBetween([0, 0, 0, 248], light, middle)) +
    courses(dark) +
    box(-2, 0, 724, 60, 0, fade([0, dark, 0.7], [1, dark, 0])) +
    disc(360, 130, 260, glow({}, [0, '#FFF3C4', 0.55], [1, '#FFF3C4', 0])) +
    column(24, stone) +
    column(696, stone) +
    cloth(134, cloths) +
    cloth(586, cloths) +
    group(
      360,
      128,
      gateOf(1.21, ink) +
        gateOf(1.18, fadeBetween([0, -110, 0, 126], light, middle, dark)) +
        line(voussoirs.join(''), dark, 3, faint(0.6)) +
        gateOf(1.04, ink) +
        gateOf(1.02, goldWire) +
        gateOf(0.96, ink) +
        `<g ${clip(gateOf(0.94, ink))}>${view}</g>` +
        path('M-13-126H13L18-92H-18Z', goldWire, outline(ink, 3.8)) +
        path('M0-120L8-110L0-100L-8-110Z', '#FF7E66', outline(ink, 2.6)),
    ) +
    torch(222, 111) +
    torch(498, 111) +
    box(-2, 244, 724, 58, 0, fade(mix(dark, ink, 0.25), mix(dark, ink, 0.62))) +
    box(-2, 238, 724, 14, 0, ink) +
    box(-2, 241, 724, 8, 0, goldAcross) +
    box(-2, 296, 724, 6, 0, ink)
  );
}

/** The view of a land through the gate: sky, hills and ground, with `things` on it. */
const vista = ({ sky, light, farHills, nearHills, ground }: Land, things: string) =>
  box(-130, -130, 260, 200, 0, fade(...sky)) +
  disc(0, -30, 92, glow({}, [0, light[0], 1], [0.3, light[1], 0.7], [1, light[2], 0])) +
  path('M-130 40L-84-22L-50 12L-14-40L26 14L62-28L130 30V70H-130Z', fade(...farHills), faint(0.8)) +
  path('M-130 48L-70 8L-30 36L30 2L74 34L130 8V70H-130Z', fade(...nearHills), faint(0.9)) +
  path('M-130 44Q0 26 130 44V130H-130Z', fade(ground[0], ground[2], ground[4])) +
  things;

const WARM: Tones = ['#FFF0D4', '#E8C4A0', '#A87468'];
const COLD: Tones = ['#F4F8FF', '#BCCBEA', '#6874AC'];
const JADE: Tones = ['#F0FFF0', '#B4DCC4', '#4C8484'];
const ROSE: Tones = ['#FFF4E4', '#EFCBA8', '#A4685C'];
const NIGHT: Tones = ['#DCD0F4', '#9C8CCC', '#4C3C80'];

const planet = (x: number, y: number, radius: number, tones: Tones) =>
  group(
    x,
    y,
    disc(0, 0, radius, fade(...tones), outline(ink, 3)) +
      path(
        `M${-radius * 1.7} ${radius * 0.3}Q0 ${radius * 1.1} ${radius * 1.7} ${-radius * 0.3}`,
        'none',
        outline(gold.light, 4),
      ),
  );
const STARS = 'M-86-56h.1M62-88h.1M-34-92h.1M90-30h.1M-98 6h.1M-70 52h.1M96 44h.1M20-74h.1M-52-22h.1';
const night = () =>
  box(-140, -140, 280, 280, 0, fade('#1B1E52', '#4A2A8E', '#C46BD8')) +
  line(STARS, '#FFF6CF', 5, faint(0.9)) +
  planet(-78, -34, 15, ['#FFD6A0', '#F4784C', '#8E2A38']) +
  planet(82, 34, 20, ['#B8F4E4', '#3CB4B0', '#12587A']) +
  put(0, 12, disc(0, 0, 66, '#8FF4F0', `${faint(0.5)} ${blur(12)}`) + portalLight(), 1.16) +
  path('M-52 118L-36 74H36L52 118Z', fade('#FFF3DC', '#BFA292'), outline(ink, 3.4));

/** The storeys of the arenas, from the classic arena to the war of the gods across all servers. */
export const arenaStoreys = {
  classic: {
    stone: WARM,
    cloth: ['#FF9C7C', '#B93136'],
    view: vista(
      lands[2],
      put(-84, 62, lands[2].trees[0], 0.6) +
        put(86, 62, lands[2].trees[1], 0.6) +
        oval(0, 96, 92, 20, lands[2].road.face[0], outline(lands[2].road.side, 4)) +
        icon(0, 34, 136, 'crossed-swords', 'silver', { rim: 30 }),
    ),
  },
  peak: {
    stone: COLD,
    cloth: ['#8FD3F6', '#2A5CB0'],
    view: vista(
      lands[4],
      put(-88, 64, lands[4].pine, 0.7) +
        put(90, 66, lands[4].pine, 0.8) +
        put(0, 36, gradeEmblem('diamond', 'peak'), 0.94),
    ),
  },
  merge: {
    stone: JADE,
    cloth: ['#8FE6B4', '#1F7A6C'],
    view: vista(
      lands[1],
      put(-86, 64, lands[1].trees[1], 0.66) +
        put(88, 64, lands[1].trees[0], 0.66) +
        put(0, 36, gradeEmblem('gold', 'merge'), 0.94),
    ),
  },
  gods: {
    stone: ROSE,
    cloth: ['#FFE08A', '#C4761C'],
    view: vista(
      lands[5],
      put(0, 104, palace(), 0.56) + put(-74, 100, cloud(), 0.6) + put(76, 108, cloud(), 0.7),
    ),
  },
  allGods: { stone: NIGHT, cloth: ['#C9A2F2', '#5B2E92'], view: night() },
} satisfies Record<string, Storey>;
export type ArenaGate = keyof typeof arenaStoreys;

const VAULT: Tones = ['#FFF3C8', '#E8C078', '#A8683C'];

/** The storeys of the daily copies, each of which gives one kind of reward. */
export const copyStoreys = {
  gold: {
    stone: VAULT,
    cloth: ['#FFE08A', '#C4761C'],
    view:
      box(-130, -130, 260, 260, 0, fade('#5A2A3A', '#8E4A2E', '#E8A52C')) +
      disc(0, 40, 120, glow({}, [0, '#FFF6B8', 0.9], [1, '#FFC93C', 0])) +
      chest(0, 112, 1.06),
  },
  books: {
    stone: COLD,
    cloth: ['#8FD3F6', '#2A5CB0'],
    view:
      box(-130, -130, 260, 260, 0, fade('#1B2A5E', '#2E4C94', '#6C94E0')) +
      disc(0, 20, 120, glow({}, [0, '#E6FAFF', 0.85], [1, '#84CEF4', 0])) +
      icon(-58, 84, 74, 'book-pile', 'copper', { rim: 34 }) +
      icon(60, 84, 74, 'book-pile', 'mint', { rim: 34 }) +
      icon(0, 22, 118, 'spell-book', 'violet', { rim: 30 }),
  },
  pieces: {
    stone: JADE,
    cloth: ['#8FE6B4', '#1F7A6C'],
    view:
      box(-130, -130, 260, 260, 0, fade('#0E3A4C', '#1C6C74', '#7CD4B4')) +
      disc(0, 20, 120, glow({}, [0, '#F0FFE8', 0.85], [1, '#8FE6B4', 0])) +
      icon(-50, 70, 82, 'jigsaw-piece', 'coral', { rim: 34 }) +
      icon(56, 66, 82, 'jigsaw-piece', 'sky', { rim: 34 }) +
      icon(2, 4, 104, 'jigsaw-piece', 'gold', { rim: 32 }),
  },
} satisfies Record<string, Storey>;
export type CopyGate = keyof typeof copyStoreys;

const TILE = 40;
/** The eaves above the highest gate, 720 x 64. The list scrolls below them. */
export function towerEaves(): string {
  const [light, middle, dark] = roofs.coral;
  const tiles = Array.from({ length: 720 / TILE }, (_, i) => {
    const x = i * TILE;
    return (
      path(`M${x}-4H${x + TILE}V38H${x}Z`, fade(dark, middle, light), outline(ink, 3)) +
      box(x + 6, -4, 7, 40, 3, '#fff', faint(0.16)) +
      disc(x + TILE / 2, 42, 15, goldWire, outline(ink, 3.4)) +
      disc(x + TILE / 2, 42, 7, middle, outline(gold.dark, 2.4))
    );
  });
  return (
    box(-10, 20, 740, 52, 0, ink, shadow(0.5, 9)) +
    tiles.join('') +
    box(-10, -12, 740, 16, 0, ink) +
    box(-10, -9, 740, 10, 0, goldAcross)
  );
}

/** The square in front of the lowest gate, 720 x 420, at the end of the list. Tall phones show more of it. */
export const towerFoot = () =>
  box(-2, 420, 724, OVERHANG, 0, '#3A2548') +
  box(-2, 0, 724, 424, 0, fade('#D9A878', '#8E5A5C', '#3A2548')) +
  [0, 1, 2, 3]
    .map((i) => box(70 - i * 26, i * 30, 580 + i * 52, 32, 4, fade('#FFF3DC', '#C9A796'), outline(ink, 4)))
    .join('') +
  line(
    'M-10 190H730M-10 262H730M-10 350H730M160 128L40 424M300 128L256 424M420 128L464 424M560 128L680 424',
    '#5A3450',
    3,
    faint(0.4),
  ) +
  [48, 672].map((x) => put(x, 210, banner(-18, 170, ['#FF9C7C', '#C43B36']))).join('') +
  [96, 624]
    .map((x) => put(x, 330, tree(leaves.orange), 1.6) + put(x + (x < 360 ? 62 : -62), 340, bush(), 1.2))
    .join('') +
  box(-2, 200, 724, 220, 0, fade([0, ink, 0], [1, ink, 0.55])) +
  box(-2, 420, 724, OVERHANG, 0, ink, faint(0.55));
