import type { Component } from '../scene/Component';
import type { SceneTouch } from '../touch/SceneTouch';

/** The component that moves by a touch when several could; the others ignore the touch. */
const takers = new WeakMap<SceneTouch, Component>();

export function takerOf(touch: SceneTouch): Component | null {
  return takers.get(touch) ?? null;
}

/** Assigns a touch; the first component that takes it keeps it. */
export function take(touch: SceneTouch, taker: Component): void {
  if (!takers.has(touch)) takers.set(touch, taker);
}
