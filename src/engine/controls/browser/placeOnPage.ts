import { cameras } from '../../drawing/cameras';
import { display } from '../../drawing/display';
import { Rect } from '../../math/Rect';
import type { SceneNode } from '../../scene/SceneNode';

interface Place {
  /** Pixels of the page per design unit. */
  pixels: number;
  /** The node's rectangle in screen points. */
  area: Rect;
  /** The CSS that places an element of the page over the node. */
  css: string;
}

export function placeOnPage(node: SceneNode, canvas: HTMLCanvasElement): Place {
  const page = canvas.getBoundingClientRect();
  const pixels = (page.width / display.windowWidth) * display.scale;
  const area = screenBox(node);
  const css = [
    'position:fixed',
    `left:${page.left + area.x * pixels}px`,
    `top:${page.bottom - area.top * pixels}px`,
    `width:${area.width * pixels}px`,
    `height:${area.height * pixels}px`,
  ].join(';');
  return { pixels, area, css };
}

/** The node's rectangle in screen points. */
export function screenBox({ worldBounds, layer }: SceneNode): Rect {
  const camera = cameras.find((one) => one.sees(layer));
  if (camera === undefined) return worldBounds;
  const low = camera.worldToScreen(worldBounds);
  const high = camera.worldToScreen({ x: worldBounds.right, y: worldBounds.top });
  return new Rect(low.x, low.y, high.x - low.x, high.y - low.y);
}
