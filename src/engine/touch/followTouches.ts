import type { ListenOptions } from '../scene/Emitter';
import { attempt } from '../scene/errors';
import type { SceneNode } from '../scene/SceneNode';
import type { SceneTouch } from './SceneTouch';

/**
 * A component that follows the touches on a node from start to end. When a capturing listener stops the end event,
 * the component gets a cancel instead.
 */
export interface Toucher {
  readonly valid: boolean;
  touchStarted(touch: SceneTouch): void;
  touchMoved(touch: SceneTouch): void;
  touchEnded(touch: SceneTouch): void;
  touchCancelled(touch: SceneTouch): void;
}

// The methods are looked up at each touch, because code may replace them for a whole class at any time.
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

/** Called when the touch is over: components that did not get the end event get a cancel. */
export function releaseFollowers(touch: SceneTouch): void {
  for (const toucher of touch.followers) if (toucher.valid) attempt(() => toucher.touchCancelled(touch));
  touch.followers.clear();
}

function callStarted(this: Toucher, touch: SceneTouch): void {
  touch.followers.add(this);
  this.touchStarted(touch);
}
function callMoved(this: Toucher, touch: SceneTouch): void {
  this.touchMoved(touch);
}
function callEnded(this: Toucher, touch: SceneTouch): void {
  touch.followers.delete(this);
  this.touchEnded(touch);
}
function callCancelled(this: Toucher, touch: SceneTouch): void {
  touch.followers.delete(this);
  this.touchCancelled(touch);
}
