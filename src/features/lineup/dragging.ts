import { display, isValid, type Point, type SceneNode } from '../../engine';
import { SceneMgr } from '../../framework/ecs/SceneMgr';

/** A finger so near to the edge of the window is about to leave it. */
const EDGE = 5;

/** Where a finger is among the nodes. */
export const worldOf = (screen: Point): Point =>
  SceneMgr.inst.activeEnv?.uiCam?.screenToWorld(screen) ?? { x: 0, y: 0 };

export const isAtEdge = ({ x, y }: Point): boolean =>
  x <= EDGE || y <= EDGE || x >= display.width - EDGE || y >= display.height - EDGE;

/** The first shown place that holds the point, or the one where the way began. */
export function placeAt(places: readonly SceneNode[], at: Point, from: number): number {
  const holds = ({ active, worldPosition: { x, y }, width, height }: SceneNode): boolean =>
    active && Math.abs(at.x - x) <= width / 2 && Math.abs(at.y - y) <= height / 2;
  const index = places.findIndex(holds);
  return index < 0 ? from : index;
}

/** Takes a hero's picture out of his place, above all places, until the answer is called. */
export function lift(portrait: SceneNode, above: SceneNode): () => void {
  const { parent: place, siblingIndex } = portrait;
  portrait.setParent(above, true);
  return () => {
    if (!isValid(place) || !isValid(portrait)) return;
    portrait.setParent(place, true);
    // His number stays in front of him.
    portrait.siblingIndex = siblingIndex;
    portrait.setPosition(0, 0, 0);
  };
}
