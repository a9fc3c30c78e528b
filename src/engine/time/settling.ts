import { reportError } from '../scene/errors';
import type { SceneNode } from '../scene/SceneNode';
import { clock } from './Clock';

/** A component whose node gets its size or place from something else: text, layouts, alignment. */
export interface Settling {
  readonly node: SceneNode;
  readonly valid: boolean;
  settle(): void;
}

/** Rounds per frame. A layout that never comes to rest continues in the next frame. */
const MOST_ROUNDS = 20;

/** The waiting components. True when parents come first, because the component follows its parent. */
let waiting = new Map<Settling, boolean>();
let planned = false;

/** Calls `settle` of the component soon: before the next drawing, and at the latest by a 0 ms timer set now. */
export function settleLater(item: Settling, parentsFirst = false): void {
  waiting.set(item, parentsFirst);
  if (planned) return;
  planned = true;
  clock.after(0, () => {
    planned = false;
    settle();
  }).lasts = true;
}

/** Brings everything that waits to its final size now. */
export function settle(): void {
  for (let round = 0; waiting.size > 0 && round < MOST_ROUNDS; round++) {
    const items = inOrder(waiting);
    waiting = new Map();
    for (const item of items) if (item.valid) settleOne(item);
  }
}

/** Called when the game restarts. */
export function forgetSettling(): void {
  waiting.clear();
}

function settleOne(item: Settling): void {
  try {
    item.settle();
  } catch (error) {
    reportError(error);
  }
}

function inOrder(items: ReadonlyMap<Settling, boolean>): Settling[] {
  const order = [...items.keys()];
  if (order.length === 1) return order;
  const ranks = new Map<Settling, number>();
  for (const [item, parentsFirst] of items)
    ranks.set(item, parentsFirst ? item.node.depth : -1 - item.node.depth);
  return order.sort((a, b) => ranks.get(a)! - ranks.get(b)!);
}
