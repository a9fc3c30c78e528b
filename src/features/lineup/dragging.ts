import { display, isValid, type Point, type SceneNode } from '../../engine';
import { SceneMgr } from '../../framework/ecs/SceneMgr';

/** Pixels from the window's edge within which a drag ends, as the finger may leave the window. */
const EDGE = 5;

/** World position of a point on the screen. */
export const worldOf = (screen: Point): Point =>
  SceneMgr.inst.activeEnv?.uiCam?.screenToWorld(screen) ?? { x: 0, y: 0 };

export const isAtEdge = ({ x, y }: Point): boolean =>
  x <= EDGE || y <= EDGE || x >= display.width - EDGE || y >= display.height - EDGE;

/** Index of the first visible place that contains the point; `from` if none does. */
export function placeAt(places: readonly SceneNode[], at: Point, from: number): number {
  const holds = ({ active, worldPosition: { x, y }, width, height }: SceneNode): boolean =>
    active && Math.abs(at.x - x) <= width / 2 && Math.abs(at.y - y) <= height / 2;
  const index = places.findIndex(holds);
  return index < 0 ? from : index;
}

/** Moves a hero's picture out of its place and above the others; the returned function puts it back. */
export function lift(portrait: SceneNode, above: SceneNode): () => void {
  const { parent: place, siblingIndex } = portrait;
  portrait.setParent(above, true);
  return () => {
    if (!isValid(place) || !isValid(portrait)) return;
    portrait.setParent(place, true);
    // Keeps the place's number in front of the picture.
    portrait.siblingIndex = siblingIndex;
    portrait.setPosition(0, 0, 0);
  };
}
