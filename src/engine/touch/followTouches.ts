import type { SceneNode } from '../scene/SceneNode';
import type { ListenOptions } from '../scene/Emitter';
import type { SceneTouch } from './SceneTouch';

/** A component that follows the fingers on a node from start to end. */
export interface Toucher {
  touchStarted(touch: SceneTouch): void;
  touchMoved(touch: SceneTouch): void;
  touchEnded(touch: SceneTouch): void;
  touchCancelled(touch: SceneTouch): void;
}

// The methods are looked up at each touch, so that code can replace one for a whole class at any time.
const calls = {
  'touch-start': callStarted,
  'touch-move': callMoved,
  'touch-end': callEnded,
  'touch-cancel': callCancelled,
} as const;
const types = Object.keys(calls) as (keyof typeof calls)[];

export function followTouches(node: SceneNode, toucher: Toucher, options?: ListenOptions): void {
  for (const type of types) node.on(type, calls[type], toucher, options);
}

export function leaveTouches(node: SceneNode, toucher: Toucher): void {
  for (const type of types) node.off(type, calls[type], toucher);
}

function callStarted(this: Toucher, touch: SceneTouch): void {
  this.touchStarted(touch);
}
function callMoved(this: Toucher, touch: SceneTouch): void {
  this.touchMoved(touch);
}
function callEnded(this: Toucher, touch: SceneTouch): void {
  this.touchEnded(touch);
}
function callCancelled(this: Toucher, touch: SceneTouch): void {
  this.touchCancelled(touch);
}
