import type { Component } from '../scene/Component';
import type { SceneTouch } from '../touch/SceneTouch';

/** Of several components that could move by one finger, the one that does; all others leave it alone. */
const takers = new WeakMap<SceneTouch, Component>();

export function takerOf(touch: SceneTouch): Component | null {
  return takers.get(touch) ?? null;
}

/** The first who takes a touch keeps it. */
export function take(touch: SceneTouch, taker: Component): void {
  if (!takers.has(touch)) takers.set(touch, taker);
}
