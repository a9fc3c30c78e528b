import { box, disc, fade, glow, group, outline, oval, path, type Picture, picture } from '../../art';
import {
  type BarTone,
  barTones,
  type ButtonTone,
  buttonTones,
  coral,
  gold,
  ink,
  leaf,
  night,
  teal,
} from '../colours';
import { BAR_INSET, lipOf, PRESS_DEPTH } from '../measures';
import {
  boxesIn,
  coralEnamel,
  faint,
  gloss,
  goldRing,
  goldWire,
  leafEnamel,
  shadow,
  tealEnamel,
  yellowEnamel,
} from './fills';
import { glyph } from './glyph';
import { engraved } from './signs';

/*
 * Buttons, tabs, bars and rows. Each is a picture of its own.
 */

/** A button that stretches to any width. Its text is laid on top. */
export function buttonPicture(tone: ButtonTone, height: number, pressed = false): Picture {
  const { face, lip, rim } = buttonTones[tone];
  const width = 160;
  const down = pressed ? PRESS_DEPTH : 0;
  const round = Math.min(height * 0.32, 30);
  const top = 4 + down;
  const faceHeight = height - 8 - lipOf(height);
  const edge = fade([0, rim], [0.5, rim, 0.25], [1, rim, 0.55]);
  const shine =
    `M${round * 0.7} ${top + 7}H${width - round * 0.7}Q${width - 12} ${top + 8} ${width - 13} ${top + faceHeight * 0.36}` +
    `Q${width / 2} ${top + faceHeight * 0.56} 13 ${top + faceHeight * 0.36}Q12 ${top + 8} ${round * 0.7} ${top + 7}Z`;
  const surface = (fill: string, more = '') => box(4, top, width - 8, faceHeight, round - 4, fill, more);
  const isGlossy = !pressed && tone !== 'disabled';
  const svg =
    // Straight between the slices, or narrow buttons would squeeze its middle into a streak.
    box(13, height - 11, width - 26, 18, 9, ink, shadow(0.38, 5)) +
    box(0, down, width, height - down, round, ink) +
    box(4, top, width - 8, height - 8 - down, round - 4, fade(...lip)) +
    surface(fade(...face)) +
    box(5.5, top + 1.5, width - 11, faceHeight - 3, round - 5.5, 'none', outline(edge, 3)) +
    (isGlossy ? path(shine, gloss(0.62, 0.08)) : '') +
    (pressed ? surface(lip[1], faint(0.16)) : '');
  return picture([width, height], svg, {
    slice: { left: 34, right: 34 },
    air: { left: 6, right: 6, bottom: 20 },
  });
}

const CROSS = 'M26 25L46 45M46 25L26 45';

/** The close button of a window, 72 wide. */
export const closePicture = () =>
  picture(
    [72, 72],
    disc(36, 40, 36, ink, shadow(0.35, 4)) +
      goldRing(36, 36, 36) +
      disc(36, 36, 28, coral.deep) +
      disc(36, 35, 26.5, coralEnamel) +
      oval(36, 23.8, 18.7, 9.4, '#fff', faint(0.35)) +
      engraved(CROSS, '#FFF6E6', coral.deep, 7),
    { air: { left: 8, right: 8, bottom: 14 } },
  );

export const roundPlate = () =>
  disc(44, 47, 40, ink, shadow(0.35, 3)) +
  goldRing(44, 44, 40) +
  disc(44, 44, 31, fade(teal.light, teal.middle, teal.deep)) +
  oval(44, 30, 21, 11, '#fff', faint(0.28));

/** A round button on a picture, 88 wide. Its glyph stands higher when a word follows below it. */
export const roundPicture = (sign: string, hasWord = false) =>
  picture([88, 88], roundPlate() + glyph(44, hasWord ? 38 : 44, hasWord ? 34 : 42, sign, '#FFF6DC'), {
    air: { bottom: 8 },
  });

/** A round button to the previous or to the next entry. */
export const arrowPicture = (isNext: boolean) =>
  picture(
    [88, 88],
    roundPlate() +
      engraved(
        `M${isNext ? 38 : 50} 29L${isNext ? 53 : 35} 44L${isNext ? 38 : 50} 59`,
        '#FFF6DC',
        teal.deep,
        9,
      ),
    { air: { bottom: 8 } },
  );

/** The button that leads back to the previous screen. */
export const backPicture = () =>
  picture(
    [88, 88],
    roundPlate() + engraved('M39 26L26 38L39 50M28 38H51A11 11 0 0 1 51 60H40', '#FFF6DC', teal.deep, 8),
    { air: { bottom: 8 } },
  );

/** The arrow of a drop-down list. */
export const dropPicture = () => picture([40, 40], engraved('M9 15L20 26L31 15', '#FFF6DC', teal.dark, 5));

const activityGlow = glow({ at: [0.5, 0.3], radius: 0.75 }, '#8FE3DA', teal.middle, '#0F4F68');

/** The round ground of an activity's icon, 72 wide, by its middle. */
export const roundGround = (x: number, y: number) =>
  disc(x, y + 2, 36, ink, faint(0.45)) + disc(x, y, 34, activityGlow, outline(gold.light, 3));

const MARKS = { on: 'M13 24L21 33L36 15', half: 'M14 24H34' } as const;

export const checkPicture = (mark: keyof typeof MARKS | 'off') =>
  picture(
    [48, 48],
    box(0, 0, 48, 48, 14, ink) +
      box(3.5, 3.5, 41, 41, 11, mark === 'off' ? fade('#E2CFA6', '#FFF9EA') : leafEnamel) +
      (mark === 'off'
        ? box(5, 5, 38, 10, 8, '#B99A68', faint(0.35))
        : engraved(MARKS[mark], '#fff', leaf.deep, 7)),
  );

export const sliderKnob = () =>
  picture(
    [54, 54],
    disc(27, 31, 27, ink, shadow(0.35, 3)) +
      goldRing(27, 27, 27) +
      disc(27, 27, 16, gold.deep) +
      disc(27, 26, 15, fade(gold.pale, gold.light, gold.middle)) +
      oval(27, 20, 8, 4, '#fff', faint(0.7)),
    { air: { left: 6, right: 6, bottom: 12 } },
  );

const trackFill = fade(night.ground, '#4A3A63');
const trackLight = fade([0, '#fff', 0], [1, '#fff', 0.28]);

/** The ground of a progress bar, stretched to any width. */
export const barTrack = (height: number) => {
  const width = height * 2;
  const round = height / 2;
  return picture(
    [width, height],
    box(0, 0, width, height, round, ink) +
      box(3, 3, width - 6, height - 6, round - 3, trackFill) +
      box(1, 1, width - 2, height - 2, round - 1, 'none', outline(trackLight, 2)),
    { slice: { left: round - 1, right: round - 1 } },
  );
};

/** The filled part of a progress bar whose track has the given height. */
export const barFill = (tone: BarTone, trackHeight: number) => {
  const height = trackHeight - 2 * BAR_INSET;
  const width = height * 2;
  return picture(
    [width, height],
    box(0, 0, width, height, height / 2, fade(...barTones[tone])) +
      box(4, 2.5, width - 8, height * 0.3, height * 0.15, '#fff', faint(0.55)) +
      box(width - 7, 2, 5, height - 4, 2.5, '#fff', faint(0.85)),
    { slice: { left: height / 2, right: height / 2 } },
  );
};

/** A tab within a window. */
export const tabPicture = (on: boolean) => {
  const [width, height] = [96, 72];
  const inset = boxesIn(width, height);
  const svg = on
    ? inset(0, 20, ink) + inset(3.5, 17, goldWire) + inset(8, 13, teal.deep) + inset(9.5, 12, tealEnamel)
    : box(0, 6, width, height - 8, 18, '#B79A69') +
      box(2, 6, width - 4, height - 13, 16, fade('#F7E9CB', '#E9D3A4')) +
      box(3.5, 7.5, width - 7, height - 16, 14.5, 'none', `${outline('#FFFBEF', 2.5)} ${faint(0.8)}`);
  return picture([width, height], svg, { slice: 24 });
};

/** A tab between pages, with room for an icon and a name. The selected tab is 12 taller. */
export const pageTabPicture = (on: boolean) => {
  const [width, height] = [120, on ? 112 : 100];
  const inset = boxesIn(width, height);
  const svg = on
    ? inset(0, 24, ink) +
      inset(4, 20, goldWire) +
      inset(9, 15, gold.deep) +
      inset(11, 13, yellowEnamel) +
      path(`M16 13H${width - 16}V30Q${width / 2} 52 16 30Z`, '#fff', faint(0.42))
    : box(2, 2, width - 4, height - 2, 18, ink) +
      box(5, 5, width - 10, height - 8, 15, fade(teal.middle, teal.dark, teal.deep)) +
      box(6.5, 6.5, width - 13, height - 11, 13.5, 'none', `${outline('#BDF3E4', 2)} ${faint(0.35)}`);
  return picture([width, height], svg, { slice: { left: 34, right: 34 } });
};

const ROWS = {
  plain: ['#FFFFFF', '#FFF7E6', '#DDC293'],
  gold: ['#FFF8D0', '#FFE08A', '#D9982A'],
  silver: ['#FFFFFF', '#D6E0F0', '#94A2BE'],
  bronze: ['#FFEBD8', '#F2BC90', '#B87446'],
} as const;

const ROW_SIZE = [96, 128] as const;
const ROW_EDGES = { slice: 24, air: { bottom: 5 } };

/** A row of a list in the given colours: top, bottom and edge. */
export function tintedRow([top, low, edge]: readonly [string, string, string]) {
  const [width, height] = ROW_SIZE;
  const inset = boxesIn(width, height);
  const ground = inset(0, 20, edge) + inset(2.5, 17.5, fade(top, low));
  return picture(ROW_SIZE, box(0, 4, width, height, 20, '#B08F5C', faint(0.55)) + ground, ROW_EDGES);
}

/** The ground of a list row: golden edge when selected, metal colours for the first three places of a ranking. */
export const rowPicture = (kind: keyof typeof ROWS | 'selected' = 'plain') => {
  if (kind !== 'selected') return tintedRow(ROWS[kind]);
  const [width, height] = ROW_SIZE;
  const inset = boxesIn(width, height);
  const svg =
    box(0, 5, width, height, 20, gold.deep, faint(0.6)) +
    inset(0, 20, ink) +
    inset(3, 17, goldWire) +
    inset(7.5, 13, fade('#FFFDF2', '#FFEDB8'));
  return picture(ROW_SIZE, svg, ROW_EDGES);
};

/** The sunken ground of an input field. */
export const fieldPicture = () =>
  picture(
    [80, 72],
    box(0, 0, 80, 72, 20, fade('#B08F5C', '#E2CFA6')) +
      box(2.5, 3.5, 75, 66, 17.5, fade('#F1DFBC', '#FFF9EA')),
    { slice: 24 },
  );

/** The arrow between a current value and the next one; not a button. */
export const becomesPicture = () => {
  const d = 'M10 32H38V14L74 44L38 74V56H10Z';
  return picture(
    [88, 88],
    group(0, 4, path(d, ink, `${outline(ink, 12)} ${faint(0.35)}`)) +
      path(d, ink, outline(ink, 11)) +
      path(d, fade('#FFF6CF', '#FFDB6B', '#F2A533')),
    { air: { bottom: 6 } },
  );
};

/** Sparks on the frame of a precious item. */
export const glintPicture = () => {
  const spark = (x: number, y: number, r: number) =>
    path(
      `M${x} ${y - r}Q${x + r * 0.14} ${y - r * 0.14} ${x + r} ${y}Q${x + r * 0.14} ${y + r * 0.14} ${x} ${y + r}Q${x - r * 0.14} ${y + r * 0.14} ${x - r} ${y}Q${x - r * 0.14} ${y - r * 0.14} ${x} ${y - r}Z`,
      '#FFFFFF',
    );
  return picture([116, 116], spark(96, 18, 17) + spark(20, 96, 12) + spark(78, 34, 7), { air: 8 });
};
