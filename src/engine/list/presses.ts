import type { SceneNode } from '../scene/SceneNode';
import type { SceneTouch } from '../touch/SceneTouch';
import { touches } from '../touch/touches';
import type { List } from './List';

/*
 * A press belongs to the row that the player has seen. It ends when the row under the finger comes to show something
 * else: somebody else's name, another picture, another word on a button.
 */

/** Draws a row again while fingers may lie on it. */
export function drawPressed(list: List, row: SceneNode, draw: () => void): void {
  const held = touches.heldOn(row);
  for (const touch of held) touch.recheck ??= recheckOf(touch, list, row);
  draw();
  for (const touch of held) touch.recheck?.();
}

/** The node becomes that of another row: fingers let go of it. */
export function endPresses(list: List, row: SceneNode): void {
  for (const touch of touches.heldOn(row)) touch.cancelInside(list.node);
}

/** Whether a finger on the row still means what it shows. */
export function isMeant(row: SceneNode): boolean {
  const held = touches.heldOn(row);
  for (const touch of held) touch.recheck?.();
  return held.every(({ left }) => !left.has(row));
}

function recheckOf(touch: SceneTouch, list: List, row: SceneNode): () => void {
  // On a page lie many things, which change one by one.
  const node = list.paged ? touch.target : row;
  const seen = lookOf(node);
  return () => {
    const now = lookOf(node);
    const isSame = now.length === seen.length && now.every((one, at) => one === seen[at]);
    if (!isSame && list.valid) touch.cancelInside(list.node);
  };
}

/** All texts and pictures that are shown. */
function lookOf(node: SceneNode): unknown[] {
  if (!node.active) return [];
  const { picture } = node;
  const own = picture && ['text', 'frame', 'data'].map((field) => picture[field as keyof typeof picture]);
  return [...(own ?? []), ...node.children.flatMap(lookOf)];
}
