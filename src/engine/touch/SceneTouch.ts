import { type Point, Vec2 } from '../math/Vec2';
import type { SceneNode } from '../scene/SceneNode';
import { pathFrom, tell } from './dispatch';
import type { Toucher } from './followTouches';

declare global {
  interface NodeEvents {
    'touch-start': [touch: SceneTouch];
    'touch-move': [touch: SceneTouch];
    /** The finger left the screen on the node where the touch began. */
    'touch-end': [touch: SceneTouch];
    /**
     * It left the screen elsewhere, or something else took the touch or came to lie over the node. Each touch has one end
     * or cancel.
     */
    'touch-cancel': [touch: SceneTouch];
    /** The mouse wheel turned over the node: `delta` is the way on which a finger would push what lies there. */
    'touch-wheel': [touch: SceneTouch];
  }
}

/** One finger on the screen, from the start to the end. Places are screen points (see `Camera`). */
export class SceneTouch {
  readonly start: Vec2;
  previous: Vec2;
  /** Where the finger is now. */
  position: Vec2;

  /** The topmost node that was hit; the listeners of its ancestors hear of the touch after it. */
  readonly target: SceneNode;
  /** Whose listeners hear of it right now. */
  current: SceneNode;
  /**
   * While true, the nodes below get the same touch too. Each listener may decide anew at each event: of a touch that
   * began below too, it can keep single moves, and an end, which comes below as a cancel.
   */
  preventSwallow = false;

  /** The layer's own: how far the running event may still go. */
  stopped = false;
  stoppedHere = false;
  /**
   * The layer's own: the target and its ancestors when the touch began. All of them hear its end, wherever the
   * target is dragged meanwhile; those in `left` hear nothing more.
   */
  readonly path: readonly SceneNode[];
  readonly left = new Set<SceneNode>();
  /** The layer's own: the controls that have not heard of its end yet. */
  readonly followers = new Set<Toucher>();
  /** The layer's own: ends the press when something else has come below the finger. Called before the touch ends. */
  recheck: (() => void) | null = null;

  constructor(
    /** Tells fingers apart. */
    readonly finger: number,
    at: Point,
    target: SceneNode,
    /** The layer's own: what else took touches above the target when the touch began. */
    readonly above: readonly SceneNode[] = [],
  ) {
    this.start = new Vec2(at.x, at.y);
    this.previous = this.start;
    this.position = this.start;
    this.target = target;
    this.current = target;
    this.path = pathFrom(target);
  }

  /** The way since the last event. */
  get delta(): Vec2 {
    return this.position.minus(this.previous);
  }

  /** The other listeners of this node still hear of it, other nodes do not. */
  stop(): void {
    this.stopped = true;
  }

  /** Nobody else hears of it. */
  stopNow(): void {
    this.stopped = true;
    this.stoppedHere = true;
  }

  /**
   * Takes the touch away from the nodes inside `node`: they get a cancel and hear nothing more of it, while
   * `node` and its ancestors do. So a scroll view ends the press of a button when the finger scrolls.
   */
  cancelInside(node: SceneNode): void {
    const { current, stopped, stoppedHere } = this;
    for (const inner of this.inside(node)) {
      this.stoppedHere = false;
      tell(inner, this, 'touch-cancel', true);
      if (!this.stoppedHere) tell(inner, this, 'touch-cancel', false);
      this.left.add(inner);
    }
    Object.assign(this, { current, stopped, stoppedHere });
  }

  /** For a capturing listener of its start: the nodes inside `node` hear nothing of it at all. */
  keepFromInside(node: SceneNode): void {
    for (const inner of this.inside(node)) this.left.add(inner);
  }

  private inside(node: SceneNode): SceneNode[] {
    return this.path.slice(0, Math.max(this.path.indexOf(node), 0));
  }
}
