import { type Point, Vec2 } from '../math/Vec2';
import type { SceneNode } from '../scene/SceneNode';
import { pathFrom, tell } from './dispatch';
import type { Toucher } from './followTouches';

declare global {
  interface NodeEvents {
    'touch-start': [touch: SceneTouch];
    'touch-move': [touch: SceneTouch];
    /** Sent when the finger left the screen on the node where the touch began. */
    'touch-end': [touch: SceneTouch];
    /**
     * Sent when the finger left the screen elsewhere, or when something else took the touch or covered the node. Each
     * touch gets either one end or one cancel.
     */
    'touch-cancel': [touch: SceneTouch];
    /** Sent when the mouse wheel turned over the node: `delta` is how far a finger would move the content. */
    'touch-wheel': [touch: SceneTouch];
  }
}

/** One finger on the screen, from start to end. Positions are screen points (see `Camera`). */
export class SceneTouch {
  readonly start: Vec2;
  previous: Vec2;
  /** The current position of the finger. */
  position: Vec2;

  /** The topmost node that was hit. The listeners of its ancestors are called after its own. */
  readonly target: SceneNode;
  /** The node whose listeners are being called now. */
  current: SceneNode;
  /**
   * True: the nodes below get the same touch, too. Listeners may set it at each event: when it is false later, the
   * nodes below miss that move, or get a cancel instead of the end.
   */
  preventSwallow = false;

  /** Only for the engine: whether the current event goes on to other nodes, and to other listeners of this node. */
  stopped = false;
  stoppedHere = false;
  /**
   * Only for the engine: the target and its ancestors when the touch began. All of them get its end, even if the
   * target was moved in the tree. The nodes in `left` get no more events.
   */
  readonly path: readonly SceneNode[];
  readonly left = new Set<SceneNode>();
  /** Only for the engine: the components that have not got the end of the touch yet. */
  readonly followers = new Set<Toucher>();
  /** Only for the engine: ends the press if the content below the finger has changed. Called before the end. */
  recheck: (() => void) | null = null;

  constructor(
    /** The number of the finger. */
    readonly finger: number,
    at: Point,
    target: SceneNode,
    /** Only for the engine: the nodes above the target that took touches when the touch began. */
    readonly above: readonly SceneNode[] = [],
  ) {
    this.start = new Vec2(at.x, at.y);
    this.previous = this.start;
    this.position = this.start;
    this.target = target;
    this.current = target;
    this.path = pathFrom(target);
  }

  /** The distance moved since the last event. */
  get delta(): Vec2 {
    return this.position.minus(this.previous);
  }

  /** Stops the event for other nodes, but not for other listeners of this node. */
  stop(): void {
    this.stopped = true;
  }

  /** Stops the event for all other listeners. */
  stopNow(): void {
    this.stopped = true;
    this.stoppedHere = true;
  }

  /**
   * Takes the touch away from the nodes inside `node`: they get a cancel and no further events, while `node` and its
   * ancestors do. So a scroll view ends the press of a button when the finger scrolls.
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

  /** For capturing listeners of "touch-start": the nodes inside `node` get no events of this touch at all. */
  keepFromInside(node: SceneNode): void {
    for (const inner of this.inside(node)) this.left.add(inner);
  }

  private inside(node: SceneNode): SceneNode[] {
    return this.path.slice(0, Math.max(this.path.indexOf(node), 0));
  }
}
