import { box, clip, disc, fade, glow, group, line, outline, oval, path, picture } from '../../art';
import {
  type IconTone,
  ink,
  mix,
  type People,
  peoples,
  type QualityColours,
  qualityColours,
  teal,
} from '../colours';
import { CARD_SIZE, ITEM_SIZE } from '../measures';
import { faint, gloss, goldWire, shadow, tealEnamel, tealPlate } from './fills';
import { glyph, icon } from './glyph';
import { coralGem, lock, rays, wireGem } from './signs';

/*
 * Frames and cards of what players collect: items, heroes, pieces. Their content is another picture on top.
 */

const enamelGlow = ([middle, edge]: QualityColours['enamel'], height: number, radius: number) =>
  glow({ at: [0.5, height], radius }, middle, mix(middle, edge, 0.4), edge);

/** A square hole with corners that are rounded, or cut out inwards. */
function hole(inset: number, scooped: boolean): string {
  const [a, b] = [8 + inset, ITEM_SIZE - 8 - inset];
  const radius = (scooped ? 17 : 16) - inset;
  const arc = `A${radius} ${radius} 0 0 ${scooped ? 0 : 1}`;
  return (
    `M${a + radius} ${a}H${b - radius}${arc} ${b} ${a + radius}V${b - radius}${arc} ${b - radius} ${b}` +
    `H${a + radius}${arc} ${a} ${b - radius}V${a + radius}${arc} ${a + radius} ${a}Z`
  );
}

/** The frame of an item. The higher its quality, the richer its form. */
export function itemFrame(quality: number): string {
  const colours = qualityColours(quality);
  const { wire, enamel, line: edge } = colours;
  const scooped = quality >= 5;
  const fill = fade(...enamel);
  const far = ITEM_SIZE - 15;
  const stud = (x: number, y: number) =>
    disc(x, y, 5.4, ink) + disc(x, y, 3.6, fill) + disc(x - 1, y - 1.2, 1.2, '#fff');
  const inside =
    (quality >= 3 ? rays(58, 52, 70, 8, '#fff', 0.14) : '') +
    path('M9 9H107V32Q58 50 9 32Z', gloss(0.42, 0.04));
  return (
    box(3, 7, 110, 112, 24, ink, shadow(0.4, 3)) +
    box(0, 0, ITEM_SIZE, ITEM_SIZE, 24, ink) +
    box(3, 3, 110, 110, 21, fade(...wire)) +
    (scooped
      ? box(4.5, 4.5, 107, 107, 19.5, 'none', outline(fade([0, '#FFFDEB'], [0.5, '#FFFDEB', 0]), 2))
      : '') +
    path(hole(0, scooped), edge) +
    path(hole(1.8, scooped), enamelGlow(enamel, 0.4, 0.7)) +
    `<g ${clip(path(hole(1.8, scooped), ink))}>${inside}</g>` +
    (scooped ? stud(15, 15) + stud(far, 15) + stud(15, far) + stud(far, far) : '') +
    oval(58, 55, 44, 40, glow({}, [0, '#fff', 0.5], [1, '#fff', 0])) +
    gems(quality, fill)
  );
}

/** Gems on the frame's wire: red (6) has one at the top, the next quality two at the sides, higher ones all three. */
function gems(quality: number, enamel: string): string {
  const top = quality === 6 || quality >= 8 ? wireGem(58, 4, enamel, quality === 9 ? 1.3 : 1) : '';
  // Narrow and inside the frame, since items stand close together in lists.
  const side = (x: number) => group(x, 58, path('M0-10L6 0L0 10L-6 0Z', enamel, outline(ink, 2.8)));
  return top + (quality >= 7 ? side(7) + side(ITEM_SIZE - 7) : '');
}

const AROUND_ITEM = { left: 8, right: 8, top: 10, bottom: 14 };

export const itemPicture = (quality: number) =>
  picture([ITEM_SIZE, ITEM_SIZE], itemFrame(quality), { air: AROUND_ITEM });

/** The empty place of an item. */
export const emptyItemPicture = () =>
  picture(
    [ITEM_SIZE, ITEM_SIZE],
    box(0, 0, ITEM_SIZE, ITEM_SIZE, 24, ink) +
      box(3, 3, 110, 110, 21, fade('#B79CF0', '#6A4FB0')) +
      box(7, 7, 102, 102, 17, ink) +
      box(9, 9, 98, 98, 15, fade('#2A1A4C', '#4A3684')) +
      box(9, 9, 98, 26, 15, fade([0, ink, 0.7], [1, ink, 0])),
  );

/** Darkens an item that is not unlocked yet; a lock is drawn above it. */
export const lockedItemPicture = () =>
  picture(
    [ITEM_SIZE, ITEM_SIZE],
    box(0, 0, ITEM_SIZE, ITEM_SIZE, 24, ink, faint(0.55)) +
      disc(58, 56, 30, ink, faint(0.55)) +
      lock(58, 54, 56),
  );

/** Darkens an item that the player has received; a tick is drawn above it. */
export const gotItemPicture = () =>
  picture([ITEM_SIZE, ITEM_SIZE], box(3, 3, ITEM_SIZE - 6, ITEM_SIZE - 6, 21, ink, faint(0.6)));

/** The ground of a hero's card; the portrait and then `cardVeil` lie on it. */
export function cardGround(quality: number): string {
  const { wire, enamel, line: edge } = qualityColours(quality);
  const [w, h] = CARD_SIZE;
  const window = box(9.5, 9.5, w - 19, h - 19, 12.5, enamelGlow(enamel, 0.36, 0.75));
  const shine = path(`M0 0H${w}V34Q${w / 2} 62 0 34Z`, gloss(0.36, 0.03));
  return (
    box(4, 8, w - 8, h - 4, 22, ink, shadow(0.42, 4)) +
    box(0, 0, w, h, 22, ink) +
    box(3, 3, w - 6, h - 6, 19, fade(...wire)) +
    box(8, 8, w - 16, h - 16, 14, edge) +
    window +
    `<g ${clip(box(9.5, 9.5, w - 19, h - 19, 12.5, ink))}>${rays(w / 2, h * 0.42, h, 10, '#fff', 0.14)}${shine}</g>`
  );
}

export const cardPicture = (quality: number) =>
  picture(CARD_SIZE, cardGround(quality), { air: { left: 8, right: 8, bottom: 16 } });

/** The lower part of a card's window in the quality's colour: level and stars stand on it. */
export function cardVeilPicture(quality: number) {
  const { line: edge } = qualityColours(quality);
  const [w, h] = [CARD_SIZE[0] - 19, 56.5];
  const veil = fade([0, edge, 0], [0.55, edge, 0.92], [1, edge, 1]);
  return picture([w, h], `<g ${clip(box(0, -40, w, h + 40, 12.5, ink))}>${box(0, 0, w, 66, 0, veil)}</g>`);
}

const EVERYBODY = { ground: ['#A8E6DA', teal.middle, teal.deep], sign: 'allied-star' } as const;

/** Draws the badge of a country around its middle. */
export function badge(x: number, y: number, size: number, people: People | 'all'): string {
  const { ground, sign } = people === 'all' ? EVERYBODY : peoples[people];
  return group(
    x - size / 2,
    y - size / 2,
    disc(24, 25.5, 23, ink, faint(0.45)) +
      disc(24, 24, 23, ink) +
      disc(24, 24, 20, goldWire) +
      disc(24, 24, 16.5, fade(mix(ground[0], ground[1], 0.6), ground[1], ground[2])) +
      glyph(24, 25.5, 24, sign, ground[2]) +
      glyph(24, 24, 24, sign, '#fff'),
    { scale: size / 48 },
  );
}

/** The ground of an avatar, 112 wide. The head is drawn on it, then `avatarRing`. */
export const avatarGround = () =>
  picture(
    [112, 112],
    disc(56, 60, 54, ink, shadow(0.4, 4)) +
      disc(56, 56, 54, ink) +
      disc(56, 56, 50, goldWire) +
      disc(56, 56, 43, teal.deep) +
      disc(56, 56, 41, glow({ at: [0.5, 0.35], radius: 0.7 }, '#BFEFE6', '#2C8F9B', '#125E75')),
    { air: { left: 8, right: 8, bottom: 18 } },
  );

/** The gold ring of `avatarGround`. */
const goldRing = () =>
  disc(56, 56, 48.5, 'none', outline(ink, 11)) + disc(56, 56, 46.5, 'none', outline(goldWire, 7));

/**
 * The upper layer of an avatar, over the head: light and gems. With `isWhole`, it also has the ring, for places where it
 * stands alone.
 */
export const avatarRing = (isWhole = false) => {
  const side = 'M0-9L6 0L0 9L-6 0Z';
  return picture(
    [112, 112],
    (isWhole ? goldRing() : '') +
      oval(56, 24, 34, 17, '#fff', faint(0.18)) +
      line('M22 24A47 47 0 0 1 42 10M70 10A47 47 0 0 1 90 24', '#FFFCE6', 3, faint(0.9)) +
      path('M56-5L66 6L56 18L46 6Z', coralGem, outline(ink, 3.2)) +
      path('M56-1L61.5 5.5H50.5Z', '#fff', faint(0.75)) +
      group(6, 56, path(side, coralGem, outline(ink, 2.8))) +
      group(106, 56, path(side, coralGem, outline(ink, 2.8))),
    { air: 8 },
  );
};

/** The ground of a level, 60 x 30. */
export const levelPicture = () =>
  picture([60, 30], box(0, 0, 60, 30, 15, ink) + box(3, 3, 54, 24, 12, tealEnamel), {
    slice: { left: 16, right: 16 },
  });

/** The darker ground for the number of a campaign's pass, 30 high. */
export const pillPicture = (selected = false) =>
  picture(
    [60, 30],
    box(0, 0, 60, 30, 15, ink) +
      box(2.5, 2.5, 55, 25, 12.5, selected ? fade('#FFF0A6', '#FFC93C') : tealPlate),
    { slice: { left: 16, right: 16 } },
  );

/** The ground of a tool below the board, 88 x 86. */
export const toolPicture = () =>
  picture(
    [88, 86],
    box(2, 6, 84, 82, 22, ink, faint(0.4)) +
      box(0, 0, 88, 86, 22, ink) +
      box(3, 3, 82, 80, 19, goldWire) +
      box(8, 8, 72, 70, 14, glow({ at: [0.5, 0.4], radius: 0.7 }, '#5A4A86', '#2A1B48')),
    { air: { bottom: 4 } },
  );

/** The sign and the colour of the books for each kind of equipment: hats, weapons, shoes, clothes. */
export const equipmentBooks = [
  ['visored-helm', 'sky'],
  ['broadsword', 'coral'],
  ['boots', 'leaf'],
  ['breastplate', 'violet'],
] as const;

/** A book with a golden sign on it. */
export const bookPicture = (cover: string, tone: IconTone, sign: string, size = 72) =>
  picture(
    [size, size],
    icon(size / 2, size / 2, size, cover, tone) +
      icon(size * 0.54, size * 0.46, size * 0.5, sign, 'gold', { rim: 60, shadow: false }),
    { air: Math.ceil(size / 16) },
  );
