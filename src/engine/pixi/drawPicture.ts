import { Graphics } from '../drawing/Graphics';
import { Label } from '../drawing/Label';
import type { Renderable } from '../drawing/Renderable';
import { Sprite } from '../drawing/Sprite';
import type { Quads } from '../skeleton';
import { RichText } from '../text/RichText';
import { drawGraphics } from './drawGraphics';
import { drawQuads } from './drawQuads';
import { drawSprite } from './drawSprite';
import { drawLabel, drawRichText } from './drawText';
import type { Pen } from './Pen';
import { ShaderDrawing } from './ShaderDrawing';
import type { View } from './View';

function draw(picture: Renderable, view: View, pen: Pen): void {
  if (picture instanceof Sprite) drawSprite(picture, view);
  else if (picture instanceof Label) drawLabel(picture, view, pen);
  else if (picture instanceof RichText) drawRichText(picture, view, pen);
  else if (picture instanceof Graphics) drawGraphics(picture, view, pen);
  // Classes outside the engine can draw pictures with quads, too, such as the game's figures.
  else if ('quads' in picture) drawQuads(picture.quads as Quads, view);
}

/** Draws the picture of the view's node again. */
export function drawPicture(view: View, pen: Pen): void {
  const { picture } = view.node;
  if (picture === null && view.pieces.length === 0) return;
  view.beginPieces();
  if (picture?.enabled) draw(picture, view, pen);
  if (picture?.order) view.reshaped = true;
  view.endPieces();
  if (!(picture instanceof Label || picture instanceof RichText)) dropTexts(view, pen);
  setMaterial(view, picture);
}

/** Gives back the view's texts, so that they take no room on the pages. */
export function dropTexts(view: View, pen: Pen): void {
  if (view.strips.length === 0) return;
  for (const strip of view.strips) pen.texts.letGo(view, strip);
  view.strips = [];
}

function setMaterial(view: View, picture: Renderable | null): void {
  // Only sprites use materials: texts and figures have many pieces, and shaders are written for one picture.
  const material = picture instanceof Sprite && view.pieces.length > 0 ? picture.material : null;
  if (view.drawing !== null && !view.drawing.fits(material)) {
    view.drawing.destroy();
    view.drawing = null;
    view.reshaped = true;
  }
  if (material === null) return;
  if (view.drawing === null) {
    view.drawing = new ShaderDrawing(view, material);
    view.reshaped = true;
  }
  view.drawing.update();
}
