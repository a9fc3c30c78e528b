import type { ListenOptions } from '../scene/Emitter';
import { attempt } from '../scene/errors';
import type { SceneNode } from '../scene/SceneNode';
import type { SceneTouch } from './SceneTouch';

/**
 * A component that follows the fingers on a node from start to end. An end that somebody else keeps from it comes as a
 * cancel.
 */
export interface Toucher {
  readonly valid: boolean;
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

/** The touch is over for everybody: those whom a capturing listener kept from hearing it let go too. */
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
