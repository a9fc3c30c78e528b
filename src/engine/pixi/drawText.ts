import type { Label } from '../drawing/Label';
import { Color } from '../math/Color';
import type { Rect } from '../math/Rect';
import { LOOK } from '../scene/changes';
import { worldScale } from '../scene/transform';
import { charactersOf } from '../text/charactersOf';
import { placeLabel } from '../text/layOutLabel';
import type { RichText } from '../text/RichText';
import { type PlacedText, widthsOf } from '../text/TextLook';
import { drawImage, setColor } from './drawSprite';
import type { Pen } from './Pen';
import type { Piece } from './Piece';
import { TextPage } from './TextPage';
import type { Strip } from './TextStrips';
import type { View } from './View';

/** Letters are drawn for one of these enlargements, so that a growing node does not draw them again at every step. */
const SCALES = [1, 1.5, 2, 3, 4, 6, 8];

export function drawLabel(label: Label, view: View, pen: Pen): void {
  drawTexts(placeLabel(label), view, pen, 0, 0);
}

export function drawRichText({ layout, node }: RichText, view: View, pen: Pen): void {
  const left = -node.anchorX * node.width;
  const top = (1 - node.anchorY) * node.height;
  drawTexts(layout.texts, view, pen, left, top);
  for (const { frame, box } of layout.images)
    drawImage(view, frame, { left: left + box.x, top: -top - box.top, width: box.width, height: box.height });
}

/** Draws texts; `right` and `up` are added to all their places. */
function drawTexts(texts: readonly PlacedText[], view: View, pen: Pen, right: number, up: number): void {
  const before = view.strips;
  view.strips = [];
  const scale = pen.density * enlargement(view);
  view.textScale = scale;
  for (const text of texts.flatMap((one) => inParts(one, TextPage.width / scale - one.look.size))) {
    const strip = pen.texts.take(view, text, scale);
    if (strip === null) continue;
    view.strips.push(strip);
    place(view.nextPiece(strip.page.texture), strip, text, right, up);
  }
  // The old texts are returned last: a text that is still shown would otherwise be drawn again.
  for (const strip of before) pen.texts.letGo(view, strip);
}

/** Draws texts again that have become larger since they were drawn. */
export function sharpen(views: Iterable<View>, pen: Pen): void {
  for (const view of views) if (view.textScale < pen.density * enlargement(view)) view.node.mark(LOOK);
}

function enlargement({ node }: View): number {
  const { x, y } = worldScale(node);
  const scale = Math.max(Math.abs(x), Math.abs(y));
  return SCALES.find((step) => scale <= step * 1.05) ?? SCALES.at(-1)!;
}

/** Splits a text that is longer than a page. */
function inParts(placed: PlacedText, longest: number): PlacedText[] {
  const chars = charactersOf(placed.text);
  if (placed.width <= longest || chars.length < 2) return [placed];
  const first = chars.slice(0, chars.length >> 1).join('');
  const width = widthsOf(placed.look).ofText(first) * placed.look.size;
  const rest = { text: placed.text.slice(first.length), x: placed.x + width, width: placed.width - width };
  return [
    { ...placed, text: first, width },
    { ...placed, ...rest },
  ].flatMap((part) => inParts(part, longest));
}

function place(
  piece: Piece,
  strip: Strip,
  { x, y, look, clip }: PlacedText,
  right: number,
  up: number,
): void {
  const { spot, scale } = strip;
  const box: Sides = {
    left: x + right + strip.left / scale,
    top: -(y + up) + strip.top / scale,
    right: x + right + (strip.left + spot.width) / scale,
    bottom: -(y + up) + (strip.top + spot.height) / scale,
  };
  const seen = clip ? within(box, clip) : box;
  const across = (at: number): number => (spot.x + (at - box.left) * scale) / TextPage.width;
  const down = (at: number): number => (spot.y + (at - box.top) * scale) / TextPage.height;
  const [west, north, east, south] = [
    across(seen.left),
    down(seen.top),
    across(seen.right),
    down(seen.bottom),
  ];
  piece.setBox(seen.left, seen.top, seen.right, seen.bottom, [
    west,
    south,
    east,
    south,
    west,
    north,
    east,
    north,
  ]);
  piece.sharpAt = seen === box ? spot.width : 0;
  setColor(piece, strip.isWhite ? look.color : Color.WHITE);
}

interface Sides {
  readonly left: number;
  readonly top: number;
  readonly right: number;
  readonly bottom: number;
}

/** The part of the box inside the clip. In the box y points down, in the clip up. */
function within(box: Sides, clip: Rect): Sides {
  const isWhole =
    box.left >= clip.x && box.right <= clip.right && box.top >= -clip.top && box.bottom <= -clip.y;
  if (isWhole) return box;
  const left = Math.max(box.left, clip.x);
  const top = Math.max(box.top, -clip.top);
  return {
    left,
    top,
    right: Math.max(left, Math.min(box.right, clip.right)),
    bottom: Math.max(top, Math.min(box.bottom, -clip.y)),
  };
}
