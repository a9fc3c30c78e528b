import { reportError } from '../scene/errors';
import type { SceneNode } from '../scene/SceneNode';
import { clock } from './Clock';

/** A component whose node's size or place follows from something else: text, layouts, alignment. */
export interface Settling {
  readonly node: SceneNode;
  readonly valid: boolean;
  settle(): void;
}

/** A layout that never comes to rest goes on in the next frame. */
const MOST_ROUNDS = 20;

/** With each: whether parents come first, because it follows its parent; else children come first. */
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

/** Brings all that waits to its final size now. */
export function settle(): void {
  for (let round = 0; waiting.size > 0 && round < MOST_ROUNDS; round++) {
    const items = inOrder(waiting);
    waiting = new Map();
    for (const item of items) if (item.valid) settleOne(item);
  }
}

/** At a restart. */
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
