import type { SceneNode } from '../scene/SceneNode';
import { clock } from '../time/Clock';
import { DOUBLE_TAP } from '../touch/DoubleTaps';
import type { SceneTouch } from '../touch/SceneTouch';
import { touches } from '../touch/touches';
import type { List } from './List';
import type { Row } from './RowNodes';

/*
 * A press belongs to the row that the player has seen. It ends when the row under the finger starts to show something
 * else: another player's name, another picture, another word on a button.
 */

/** Draws a row again and checks the fingers that lie on it. */
export function drawPressed(list: List, row: SceneNode, draw: () => void): void {
  const held = touches.heldOn(row);
  for (const touch of held) touch.recheck ??= recheckOf(touch, list, row);
  draw();
  for (const touch of held) touch.recheck?.();
}

/** Called when a node gets another row: ends the presses on it. */
export function endPresses(list: List, row: SceneNode): void {
  for (const touch of touches.heldOn(row)) touch.cancelInside(list.node);
}

/** Whether the row still shows what it showed when the fingers were put on it. */
export function isMeant(row: SceneNode): boolean {
  const held = touches.heldOn(row);
  for (const touch of held) touch.recheck?.();
  return held.every(({ left }) => !left.has(row));
}

/** Remembers how the rows looked when a finger was last put on one. */
export class SeenRows {
  private at = -Infinity;
  private looks: ReadonlyMap<number, readonly unknown[]> = new Map();

  /** Whether rows have moved up between two quick taps, so that the second one would hit the next row. */
  hasMoved(rows: readonly Row[], pressed: Row): boolean {
    const [at, before] = [this.at, this.looks];
    const now = new Map(rows.map(({ index, node }) => [index, lookOf(node)]));
    this.at = clock.now;
    this.looks = now;
    if (clock.now - at >= DOUBLE_TAP || !before.has(pressed.index)) return false;
    const look = now.get(pressed.index)!;
    const isIn = (looks: typeof before, index: number) => isAlike(looks.get(index) ?? [], look);
    const hasLeft = (index: number) => isIn(before, index) && !isIn(now, index);
    return !isIn(before, pressed.index) && [...before.keys()].some(hasLeft);
  }
}

function recheckOf(touch: SceneTouch, list: List, row: SceneNode): () => void {
  // A page holds many controls that change independently, so only the touched one is compared.
  const node = list.paged ? touch.target : row;
  const seen = lookOf(node);
  return () => {
    if (!isAlike(lookOf(node), seen) && list.valid) touch.cancelInside(list.node);
  };
}

const isAlike = (one: readonly unknown[], other: readonly unknown[]): boolean =>
  one.length === other.length && one.every((part, at) => part === other[at]);

/** All visible texts and pictures of a node and below. */
function lookOf(node: SceneNode): unknown[] {
  if (!node.active) return [];
  const { picture } = node;
  const own = picture && ['text', 'frame', 'data'].map((field) => picture[field as keyof typeof picture]);
  return [...(own ?? []), ...node.children.flatMap(lookOf)];
}
