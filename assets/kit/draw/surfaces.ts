import {
  box,
  fade,
  fadeAcross,
  fadeBetween,
  glow,
  group,
  line,
  outline,
  disc,
  oval,
  path,
  picture,
} from '../../art';
import { coral, gold, ink, night, paper, teal } from '../colours';
import {
  boxesIn,
  faint,
  goldAcross,
  goldRing,
  goldWire,
  paperGround,
  shadow,
  stretchedWire,
  tealEnamel,
  tealPlate,
  yellowEnamel,
} from './fills';
import { star } from './signs';

/*
 * Grounds for other things: windows, signs, ribbons and bars of the screen. Words and ornaments are laid on top.
 */

const SIDE = 48;
/** Height of a window's title bar; the sheet of paper begins below it. */
export const TITLE_HEIGHT = 88;
/** Distance from the sides of a window to its sheet of paper. */
export const SHEET_INSET = 16;

/** A window with a teal title bar and a sheet of paper. */
export function panelPicture() {
  const [width, height, top] = [120, 200, 122];
  const wire = stretchedWire({ top, bottom: SIDE, drawn: height, shown: 800 });
  const enamel = fadeBetween([0, 11, 0, TITLE_HEIGHT + 20], teal.light, teal.middle, teal.dark);
  const rim = fadeBetween([0, 10, 0, 70], [0, '#D9FFF4', 0.9], [1, '#D9FFF4', 0]);
  const inset = boxesIn(width, height);
  const sheet = (by: number, round: number, fill: string) => {
    const [x, y] = [SHEET_INSET + by, TITLE_HEIGHT + by];
    return box(x, y, width - 2 * x, height - y - x, round, fill);
  };
  return picture(
    [width, height],
    box(6, 12, width - 12, height - 8, 40, ink, shadow(0.55, 7)) +
      inset(0, 40, ink) +
      inset(4, 36, wire) +
      inset(9, 31, teal.deep) +
      inset(11, 29, enamel) +
      inset(12.5, 27.5, 'none', outline(rim, 3)) +
      sheet(0, 26, teal.deep) +
      sheet(3, 23, wire) +
      sheet(6, 20, paperGround) +
      box(22, 94, width - 44, 26, 20, fade([0, paper.deep, 0.55], [1, paper.deep, 0])),
    { slice: { left: SIDE, right: SIDE, top, bottom: SIDE }, air: { left: 16, right: 16, bottom: 28 } },
  );
}

/** The sheet of paper that fills a page down to its foot. */
export function sheetPicture() {
  const [width, height] = [120, 120];
  return picture(
    [width, height],
    box(0, 4, width, height, 34, ink, shadow(0.4, 8)) +
      box(-6, 0, width + 12, height + 40, 34, ink) +
      box(-2, 4, width + 4, height + 40, 30, goldWire) +
      box(-2, 9, width + 4, height + 40, 26, paperGround),
    { slice: { left: SIDE, right: SIDE, top: SIDE }, air: { top: 20 } },
  );
}

/** A sheet of paper whose lower edge is visible, for pages that it does not fill. */
export function sheetEndPicture() {
  const [width, height] = [120, 140];
  return picture(
    [width, height],
    box(0, 4, width, height - 4, 34, ink, shadow(0.4, 8)) +
      box(-6, 0, width + 12, height, 34, ink) +
      box(-2, 4, width + 4, height - 8, 30, goldWire) +
      box(-2, 9, width + 4, height - 18, 26, paperGround),
    { slice: SIDE, air: { top: 20, bottom: 20 } },
  );
}

/** A small window of paper alone; its plaque sits on the upper edge. */
export function dialogPicture() {
  const [width, height] = [120, 120];
  const wire = stretchedWire({ top: SIDE, bottom: SIDE, drawn: height, shown: 400 });
  const inset = boxesIn(width, height);
  return picture(
    [width, height],
    box(6, 12, width - 12, height - 8, 34, ink, shadow(0.55, 7)) +
      inset(0, 34, ink) +
      inset(4, 30, wire) +
      inset(9, 25, teal.dark) +
      inset(14, 21, gold.middle) +
      inset(16, 19, paperGround),
    { slice: SIDE, air: { left: 16, right: 16, bottom: 28 } },
  );
}

/** The sign with pointed ends that names a dialog, a chapter or a pass of the campaign: 64 high, or 54 for passes. */
export function plaquePicture(height = 64) {
  const width = 160;
  const corner = height * 0.275;
  const bend = height * 0.15;
  const shape = (by: number) => {
    const [left, right] = [bend + by * 0.6, width - bend - by * 0.6];
    return (
      `M${corner + by} ${by}H${width - corner - by}Q${right} ${height * 0.28} ${width - by} ${height / 2}` +
      `Q${right} ${height * 0.72} ${width - corner - by} ${height - by}H${corner + by}` +
      `Q${left} ${height * 0.72} ${by} ${height / 2}Q${left} ${height * 0.28} ${corner + by} ${by}Z`
    );
  };
  return picture(
    [width, height],
    group(0, 5, path(shape(0), ink, shadow(0.35, 4))) +
      path(shape(0), ink, outline(ink, 4)) +
      path(shape(3), goldWire) +
      path(shape(7.5), tealEnamel, outline(teal.deep, 2)),
    { slice: { left: 34, right: 34 }, air: { left: 12, right: 12, top: 4, bottom: 18 } },
  );
}

/** The sign of a building. */
export const signPicture = () =>
  picture(
    [80, 38],
    box(0, 3, 80, 38, 13, ink, faint(0.35)) +
      box(0, 0, 80, 38, 13, ink) +
      box(2.5, 2.5, 75, 33, 10.5, goldWire) +
      box(5.5, 5.5, 69, 27, 8, tealPlate),
    { slice: { left: 16, right: 16 }, air: { bottom: 4 } },
  );

/** The ground of a short message, transparent at both ends. */
export const tipPicture = () => {
  const thread = (y: number) => box(0, y, 400, 2.5, 0, goldThread);
  return picture([400, 76], box(0, 0, 400, 76, 0, tipGround) + thread(0) + thread(73.5), {
    slice: { top: 6, bottom: 6 },
  });
};
const tipGround = fadeAcross(
  [0, night.ground, 0],
  [0.2, night.ground, 0.88],
  [0.8, night.ground, 0.88],
  [1, night.ground, 0],
);
const goldThread = fadeAcross([0, gold.light, 0], [0.5, gold.pale, 1], [1, gold.light, 0]);

/** A hairline of gold that fades at both ends, for the edges of a lit band. */
export const threadPicture = () => picture([360, 4], box(0, 0, 360, 4, 0, goldThread));

/** The coral ribbon above a reward, in its own light, 640 x 132. Text stands on it. */
export const ribbonPicture = () => {
  const tail = fade('#B53A3E', coral.deep);
  const face = 'M-250-40Q0-66 250-40V36Q0 10-250 36Z';
  return picture(
    [640, 132],
    group(
      320,
      68,
      oval(0, 46, 318, 150, glow({}, [0, '#FFB45A', 0.5], [1, '#FFB45A', 0])) +
        path('M-250-20H250V58H-250Z', ink, shadow(0.4, 8)) +
        path('M-318-18L-230-26V52L-318 60L-292 21Z', tail, outline(ink, 5)) +
        path('M318-18L230-26V52L318 60L292 21Z', tail, outline(ink, 5)) +
        path('M-250 34L-230 52V34ZM250 34L230 52V34Z', '#4A1020') +
        path(face, fade('#FF9C7C', '#E2503F', '#B02F38'), outline(ink, 5)) +
        line('M-244-32Q0-58 244-32M-244 27Q0 1 244 27', gold.light, 4) +
        star(-212, -6, 17) +
        star(212, -6, 17),
    ),
    { air: { top: 40, bottom: 140 } },
  );
};

/** The small coral flag at the corner of a card. */
export const flagPicture = () => {
  const shape = 'M0 0H66V30H10L0 15Z';
  return picture([66, 30], path(shape, ink, outline(ink, 4)) + path(shape, fade('#FF9C7C', '#D33C3A')), {
    slice: { left: 14, right: 8 },
    air: 2,
  });
};

/** The bar behind the five buttons of the main menu. */
export const menuPicture = () =>
  picture(
    [720, 120],
    box(0, -14, 720, 14, 0, fade([0, ink, 0], [1, ink, 0.5])) +
      box(0, 0, 720, 132, 0, ink) +
      box(0, 3, 720, 129, 0, fade(teal.middle, teal.dark, teal.deep)) +
      box(0, 3, 720, 5, 0, goldAcross) +
      box(0, 9, 720, 2.5, 0, '#BDF3E4', faint(0.5)),
    { air: { top: 14 } },
  );

/** The line between two buttons of the main menu, neither of them selected. */
export const menuLinePicture = () =>
  picture([5, 84], box(0, 0, 3, 84, 1.5, teal.deep, faint(0.7)) + box(3, 0, 2, 84, 1, '#7FE0D4', faint(0.3)));

/**
 * The ground of the selected menu button, which raises it above the bar. It continues below the screen's lower
 * edge.
 */
export const menuPlacePicture = () =>
  picture(
    [148, 142],
    box(0, 0, 148, 170, 26, ink) +
      box(4, 4, 140, 170, 22, goldWire) +
      box(9, 9, 130, 170, 17, gold.deep) +
      box(11, 11, 126, 170, 15, yellowEnamel) +
      path('M18 14H130V40Q74 66 18 40Z', '#fff', faint(0.4)),
  );

/** The dark ground of a currency's amount; the icon and the plus overlap its ends. */
export const chipPicture = () =>
  picture(
    [80, 44],
    box(0, 2, 80, 40, 20, ink, faint(0.82)) +
      box(1.5, 3.5, 77, 37, 18.5, 'none', outline(fade([0, gold.light, 0.9], [1, gold.dark, 0.9]), 2.5)),
    { slice: { left: 22, right: 22 } },
  );

/** The wine-red ground of the number for the player's power. */
export const powerPicture = () =>
  picture(
    [80, 46],
    box(0, 0, 80, 46, 23, ink) +
      box(3, 3, 74, 40, 20, fade('#7A2F3E', '#4A1B33'), outline(fade(gold.light, gold.dark), 2.5)),
    { slice: { left: 24, right: 24 } },
  );

/** A dark plate with a golden wire, for a notice on a picture. */
export const noticePicture = () =>
  picture(
    [80, 88],
    box(0, 6, 80, 88, 22, ink, shadow(0.4, 4)) +
      box(0, 0, 80, 88, 22, ink) +
      box(3, 3, 74, 82, 19, goldWire) +
      box(7, 7, 66, 74, 15, fade('#3A2A5E', '#221538')),
    { slice: 26, air: { left: 10, right: 10, bottom: 16 } },
  );

/** The plate with the power of one side in a fight, 252 x 58. */
export const sidePicture = (enemy: boolean) =>
  picture(
    [252, 58],
    box(0, 0, 252, 58, 18, ink) +
      box(3, 3, 246, 52, 15, goldWire) +
      box(
        7,
        7,
        238,
        44,
        11,
        enemy ? fade('#FF9E85', coral.dark, coral.deep) : fade('#7FD6F0', '#2C83C4', '#174A86'),
      ),
    { slice: { left: 24, right: 24 } },
  );

/** The round plate with the number of moves left, 110 wide. */
export const stepsPicture = () =>
  picture(
    [110, 110],
    disc(55, 61, 54, ink, shadow(0.5, 5)) +
      goldRing(55, 55, 55) +
      disc(55, 55, 43.5, gold.deep) +
      disc(55, 55, 41.5, glow({ at: [0.5, 0.35], radius: 0.7 }, '#FFFDF0', '#FBE6BC')),
    { air: { left: 10, right: 10, bottom: 20 } },
  );

/** A shade over the upper part of a picture, so that the player's bar is readable there. */
export const shadePicture = () =>
  picture([720, 150], box(0, 0, 720, 150, 0, fade([0, night.ground, 0.62], [1, night.ground, 0])));

/** The violet band behind rewards: transparent at both sides, of any height, between two threads of gold. */
export const bandPicture = () => {
  const ground = fadeAcross(
    [0, '#2A1648', 0],
    [0.12, '#2A1648', 0.92],
    [0.88, '#2A1648', 0.92],
    [1, '#2A1648', 0],
  );
  const thread = fadeAcross([0, gold.light, 0], [0.5, gold.pale, 1], [1, gold.light, 0]);
  return picture(
    [720, 40],
    box(0, 1, 720, 38, 0, ground) + box(0, 0, 720, 4, 0, thread) + box(0, 36, 720, 4, 0, thread),
    { slice: { top: 8, bottom: 8 } },
  );
};

/** The stone shelf in front of which a team stands, 106 high. */
export const shelfPicture = () =>
  picture(
    [720, 106],
    oval(360, 36, 380, 66, ink, shadow(0.35, 8)) +
      path('M-10 0H730V50H-10Z', fade('#FFF3DC', '#D9B9A0'), outline(ink, 4)) +
      box(-10, 46, 740, 60, 0, fade(teal.middle, teal.deep), outline(ink, 4)) +
      box(-10, 48, 740, 6, 0, goldAcross),
    { air: { top: 64 } },
  );

/** Clouds in the tone of paper, at the lower end of sheets and windows. */
export const paperCloudsPicture = () => {
  const tone = fade([0, paper.dark, 0.95], [1, paper.dark, 0.35]);
  const far =
    'M0 150V96Q30 66 70 84Q96 40 150 62Q178 84 176 104Q220 70 268 96Q300 60 352 78Q380 92 384 112Q430 84 470 104Q500 52 560 66Q604 80 606 106Q650 74 720 96V150Z';
  const near =
    'M0 150V126Q44 98 92 120Q130 92 176 122Q250 100 300 130Q360 104 410 128Q470 100 520 126Q580 98 632 124Q676 104 720 122V150Z';
  return picture(
    [720, 150],
    path(far, tone, 'opacity=".55"') +
      line(
        'M70 84Q96 40 150 62Q178 84 176 104M470 104Q500 52 560 66Q604 80 606 106',
        paper.deep,
        3,
        'opacity=".35"',
      ) +
      path(near, tone, 'opacity=".8"'),
  );
};

/** A sunburst in the tone of paper, behind the main picture of a dialog. */
export const paperRaysPicture = () => {
  const rays = Array.from({ length: 16 }, (_, i) => {
    const [a, b] = [(i * 2 * Math.PI) / 16, ((i + 0.5) * 2 * Math.PI) / 16];
    const at = (angle: number) =>
      `${(200 + Math.cos(angle) * 200).toFixed(1)} ${(200 + Math.sin(angle) * 200).toFixed(1)}`;
    return `M200 200L${at(a)}L${at(b)}Z`;
  }).join('');
  return picture(
    [400, 400],
    path(rays, glow({}, [0, '#F7C873', 0.75], [0.55, '#F7D9A0', 0.5], [1, '#F7D9A0', 0])),
  );
};
