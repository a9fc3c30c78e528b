import { box, clip, group, type Picture, picture } from '../../art';
import { CARD_SIZE, PIECE_SIZE } from '../measures';
import { styleOf } from './acts';
import type { Dressed } from './Character';
import { type Drawing, layers, placed } from './Drawing';
import { drawHead } from './head';
import { drawStill } from './still';

/*
 * The still pictures of characters. None has a background, because they lie in frames, pieces and cards.
 */

/** Heads have thicker outlines, because they are shown small. */
const HEAD_OUTLINE = 6;

function wholeHead(who: Dressed): Drawing {
  const { behind, skull, face, before } = drawHead(who, 'open', HEAD_OUTLINE);
  return layers(behind, skull, face, before);
}

interface Window {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  readonly round: number;
}

/** Clips a drawing to a window with round corners. */
const through = ({ x, y, width, height, round }: Window, svg: string) =>
  `<g ${clip(box(x, y, width, height, round, '#fff'))}>${svg}</g>`;

/**
 * The window of an item's frame. Its corners are rounder than the frame's, so that the studs of rich frames stay
 * visible.
 */
const FRAME: Window = { x: 0, y: 0, width: 96, height: 96, round: 26 };
/** The window of a board piece. */
const PIECE: Window = { x: 10, y: 10, width: 71, height: 66, round: 12 };
/** The window of a card. */
const CARD: Window = { x: 0, y: 0, width: CARD_SIZE[0] - 19, height: CARD_SIZE[1] - 19, round: 12.5 };

/** The head, filling the window of an item's frame. */
export const headPicture = (who: Dressed): Picture =>
  picture([FRAME.width, FRAME.height], through(FRAME, placed(wholeHead(who), 46, 57, 0.62).svg));

/** The head as shown on a board piece. The picture is as large as the whole piece. */
export const piecePicture = (who: Dressed): Picture =>
  picture([PIECE_SIZE, PIECE_SIZE], through(PIECE, placed(wholeHead(who), 44, 50, 0.5).svg));

/** The character from the knees up, filling the window of a card. A slime has no knees and is shown whole. */
export function cardPicture(who: Dressed): Picture {
  const figure =
    styleOf(who) === 'slime'
      ? placed(drawStill(who), CARD.width / 2, 150, 1.05)
      : placed(drawStill(who, 'body -3; head 5'), CARD.width / 2 - 7, 191, 0.86);
  return picture([CARD.width, CARD.height], through(CARD, figure.svg));
}

/** The width that a figure takes on the ground, and its height. Wider parts reach beyond the picture. */
const FIGURE = [120, 200] as const;

/** The whole figure, with its feet in the middle of the lower edge. */
export function figurePicture(who: Dressed, scale = 1): Picture {
  const [width, height] = [FIGURE[0] * scale, FIGURE[1] * scale];
  const { svg, box } = placed(drawStill(who), width / 2, height, scale);
  const air = { left: -box[0], top: -box[1], right: box[2] - width, bottom: box[3] - height };
  const sides = Object.entries(air).map(([side, room]) => [side, Math.max(0, Math.ceil(room))] as const);
  return picture([width, height], svg, { air: Object.fromEntries(sides) });
}

const BUST = [260, 240] as const;

/** The head and shoulders, large. */
export const bustPicture = (who: Dressed): Picture =>
  picture(
    BUST,
    through(
      { x: 0, y: 0, width: BUST[0], height: BUST[1], round: 0 },
      group(120, 330, drawStill(who).svg, { scale: 1.5 }),
    ),
  );
