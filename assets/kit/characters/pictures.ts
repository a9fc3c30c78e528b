import { box, clip, group, type Picture, picture } from '../../art';
import { CARD_SIZE, PIECE_SIZE } from '../measures';
import { styleOf } from './acts';
import type { Dressed } from './Character';
import { type Drawing, layers, placed } from './Drawing';
import { drawHead } from './head';
import { drawStill } from './still';

/*
 * The pictures of a character that do not move. None has a ground: they lie in frames, pieces and cards.
 */

/** Outlines of heads are stronger: they are seen small. */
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

/** Shows a drawing through a window with round corners. */
const through = ({ x, y, width, height, round }: Window, svg: string) =>
  `<g ${clip(box(x, y, width, height, round, '#fff'))}>${svg}</g>`;

/** The window of an item's frame. Its corners are rounder, so that the studs of rich frames stay free. */
const FRAME: Window = { x: 0, y: 0, width: 96, height: 96, round: 26 };
/** The window of a board piece. */
const PIECE: Window = { x: 10, y: 10, width: 71, height: 66, round: 12 };
/** The window of a card. */
const CARD: Window = { x: 0, y: 0, width: CARD_SIZE[0] - 19, height: CARD_SIZE[1] - 19, round: 12.5 };

/** The head, to fill the window of a frame. */
export const headPicture = (who: Dressed): Picture =>
  picture([FRAME.width, FRAME.height], through(FRAME, placed(wholeHead(who), 46, 57, 0.62).svg));

/** The head as a board piece shows it; it lies on the whole piece. */
export const piecePicture = (who: Dressed): Picture =>
  picture([PIECE_SIZE, PIECE_SIZE], through(PIECE, placed(wholeHead(who), 44, 50, 0.5).svg));

/** From the knees up, to fill the window of a card. A slime has no knees. */
export function cardPicture(who: Dressed): Picture {
  const figure =
    styleOf(who) === 'slime'
      ? placed(drawStill(who), CARD.width / 2, 150, 1.05)
      : placed(drawStill(who, 'body -3; head 5'), CARD.width / 2 - 7, 191, 0.86);
  return picture([CARD.width, CARD.height], through(CARD, figure.svg));
}

/** Room that a figure takes on the ground, and its height. What is wider hangs over. */
const FIGURE = [120, 200] as const;

/** The whole figure: its feet stand in the middle of the lower edge. */
export function figurePicture(who: Dressed, scale = 1): Picture {
  const [width, height] = [FIGURE[0] * scale, FIGURE[1] * scale];
  const { svg, box } = placed(drawStill(who), width / 2, height, scale);
  const air = { left: -box[0], top: -box[1], right: box[2] - width, bottom: box[3] - height };
  const sides = Object.entries(air).map(([side, room]) => [side, Math.max(0, Math.ceil(room))]);
  return picture([width, height], svg, { air: Object.fromEntries(sides) });
}

const BUST = [260, 240] as const;

/** Head and shoulders, large. */
export const bustPicture = (who: Dressed): Picture =>
  picture(
    BUST,
    through(
      { x: 0, y: 0, width: BUST[0], height: BUST[1], round: 0 },
      group(120, 330, drawStill(who).svg, { scale: 1.5 }),
    ),
  );
