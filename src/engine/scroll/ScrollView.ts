import { X, Y } from '../layout/lines';
import { type Point, Vec2 } from '../math/Vec2';
import { Component } from '../scene/Component';
import { component } from '../scene/registry';
import type { SceneNode } from '../scene/SceneNode';
import { watched } from '../scene/watched';
import { clock } from '../time/Clock';
import { followTouches, leaveTouches, type Toucher } from '../touch/followTouches';
import { placeOn } from '../touch/hitTest';
import type { SceneTouch } from '../touch/SceneTouch';
import { chooseTaker } from './chooseTaker';
import { ScrollAxis } from './ScrollAxis';
import { take, takerOf } from './takers';

declare global {
  interface Components {
    ScrollView: ScrollView;
  }
  interface NodeEvents {
    /** Sent when the content of the node's scroll view has moved; at most once per frame. */
    scrolling: [view: ScrollView];
    /** Sent when the content comes to rest after a swipe, and after every scroll by code, even without a movement. */
    'scroll-ended': [view: ScrollView];
  }
}

/** Units: a finger that moves further scrolls and no longer presses anything. */
const TAP = 20;
/** Milliseconds that the leading finger must rest before another one can move the content. */
const REST = 100;

/**
 * Moves its content inside of the content's parent, called the view, which usually has a `Mask`. Offsets are measured
 * from the upper left corner of the content.
 */
@component('ScrollView', { copies: ['content', 'cancelInnerEvents', 'startsRight'] })
export class ScrollView extends Component implements Toucher {
  /** Whether a finger can scroll horizontally. */
  @watched horizontal = false;
  @watched vertical = true;
  /** Whether scrolling ends the press on a button below the finger. */
  cancelInnerEvents = true;

  /** Only for the engine. */
  readonly xAxis = new ScrollAxis(this, X);
  /** Only for the engine. */
  readonly yAxis = new ScrollAxis(this, Y);

  private contentNode!: SceneNode;
  /** The fingers on the scroll view, each with its position at the last move that was taken over. */
  private readonly fingers = new Map<SceneTouch, Vec2>();
  /** The finger that the content follows, and the time of its last move. */
  private leader: SceneTouch | null = null;
  private ledAt = 0;
  /** True when a finger that moved or stopped the content has left while others are still down. */
  private isMoved = false;
  /** True when one of the fingers has moved further than a tap. */
  private isDragged = false;
  private isScrolling = false;
  private stepping = false;
  private seenX = 0;
  private seenY = 0;
  /** The arguments of all events, created only once. */
  private readonly self: [ScrollView] = [this];

  get content(): SceneNode {
    return this.contentNode;
  }

  /** Whether the content begins at its right end. */
  get startsRight(): boolean {
    return this.xAxis.reversed;
  }

  set startsRight(on: boolean) {
    this.xAxis.reversed = on;
  }

  /** The node that moves. Its parent is the view. */
  set content(node: SceneNode) {
    if (node === this.contentNode) return;
    if (this.life.loaded) this.leaveContent();
    this.contentNode = node;
    if (this.life.loaded) this.begin();
  }

  get view(): SceneNode {
    return this.contentNode.parent!;
  }

  override onLoad(): void {
    if (this.contentNode !== undefined) this.begin();
  }

  override onEnable(): void {
    followTouches(this.node, this, { capture: true });
    this.node.on('touch-wheel', this.turnWheel, this);
    // A restart of the game ends all timers, but this component may have survived in a pool.
    if (this.stepping) this.schedule(this.step);
  }

  override onDisable(): void {
    leaveTouches(this.node, this);
    this.node.off('touch-wheel', this.turnWheel, this);
    for (const touch of [...this.fingers.keys()]) this.touchEnded(touch);
    this.xAxis.speed = 0;
    this.yAxis.speed = 0;
  }

  changed(): void {
    if (!this.life.loaded || this.contentNode === undefined) return;
    if (this.horizontal) this.xAxis.open();
    if (this.vertical) this.yAxis.open();
  }

  /** Whether a finger can move the content now. */
  get canScroll(): boolean {
    return this.enabledInHierarchy && this.contentNode?.valid;
  }

  // Position

  get offset(): Vec2 {
    const { xAxis, yAxis } = this;
    return new Vec2(xAxis.turn(xAxis.offset), yAxis.turn(yAxis.offset));
  }

  get largestOffset(): Vec2 {
    return new Vec2(Math.max(this.xAxis.largest, 0), Math.max(this.yAxis.largest, 0));
  }

  /** True from the first movement until "scroll-ended". */
  get scrolling(): boolean {
    return this.isScrolling;
  }

  // Scrolling by code; with 0 seconds the content jumps

  /** Scrolls to an offset, at most to the end of the content, and only in directions that a finger can scroll. */
  scrollToOffset({ x, y }: Point, seconds = 0): void {
    if (this.horizontal) this.scrollTo(this.xAxis, () => x, seconds);
    if (this.vertical) this.scrollTo(this.yAxis, () => y, seconds);
    this.startScrolling();
  }

  /** Scrolls to a share of the way: 0 is the left and the bottom, 1 the right and the top. */
  scrollToShare({ x, y }: Point, seconds = 0): void {
    if (this.horizontal) this.scrollTo(this.xAxis, () => this.xAxis.largest * x, seconds);
    if (this.vertical) this.scrollTo(this.yAxis, () => this.yAxis.largest * (1 - y), seconds);
    this.startScrolling();
  }

  /** Scrolls to the start of the content. */
  scrollToStart(seconds = 0): void {
    if (this.horizontal) this.glide(this.xAxis, () => this.xAxis.smallest, seconds);
    if (this.vertical) this.glide(this.yAxis, () => this.yAxis.smallest, seconds);
    this.startScrolling();
  }

  scrollToTop(seconds = 0): void {
    this.scrollTo(this.yAxis, () => 0, seconds);
  }

  scrollToBottom(seconds = 0): void {
    this.scrollTo(this.yAxis, () => this.yAxis.largest, seconds);
  }

  /** Stops the movement and leaves the content where it is now. */
  stop(): void {
    this.xAxis.stop();
    this.yAxis.stop();
  }

  /** Only for the engine: moves along one axis to a goal that may change during the movement. */
  glide(axis: ScrollAxis, goal: () => number, seconds: number): void {
    axis.glide(goal, seconds);
    this.startScrolling();
  }

  private scrollTo(axis: ScrollAxis, goal: () => number, seconds: number): void {
    this.glide(axis, () => axis.clamp(axis.turn(goal())), seconds);
  }

  // Scrolling by fingers

  touchStarted(touch: SceneTouch): void {
    if (!this.canScroll) return;
    const isRolling = this.fingers.size === 0 && (this.xAxis.isRolling || this.yAxis.isRolling);
    this.fingers.set(touch, touch.position);
    this.wake();
    if (isRolling) this.stop();
    else if (!this.isDragged) return;
    // A finger that stops the moving content, or joins a finger that drags it, does not tap anything.
    take(touch, this);
    touch.keepFromInside(this.node);
    touch.stop();
  }

  /** Reacts to a moving finger. Code may replace this on the prototype, for all scroll views. */
  touchMoved(touch: SceneTouch): void {
    if (!this.canScroll || this.isTakenElsewhere(touch)) return;
    this.follow(touch);
    if (!this.cancelInnerEvents) return;
    if (this.isDragged) this.endPresses();
    if (touch.target === this.node) touch.stop();
  }

  touchEnded(touch: SceneTouch): void {
    if (!this.fingers.delete(touch)) return;
    if (touch === this.leader) this.leader = null;
    this.isMoved ||= takerOf(touch) === this;
    if (this.fingers.size > 0) return;
    const isMoved = this.isMoved;
    this.isMoved = false;
    this.isDragged = false;
    if (!isMoved) return;
    this.xAxis.letGo(this.horizontal);
    this.yAxis.letGo(this.vertical);
  }

  /** Also called when the finger left the row where it began. */
  touchCancelled(touch: SceneTouch): void {
    this.touchEnded(touch);
  }

  /** Whether this finger moves something else, such as a nested scroll view, or that is not decided yet. */
  isTakenElsewhere(touch: SceneTouch): boolean {
    const taker = takerOf(touch) ?? chooseTaker(touch);
    if (taker !== null) take(touch, taker);
    return taker !== this;
  }

  /** Moves the content with the finger. Only one of several fingers leads, until it rests or leaves. */
  follow(touch: SceneTouch): void {
    const from = this.fingers.get(touch);
    if (from === undefined) return;
    this.fingers.set(touch, touch.position);
    if (touch.position.distance(touch.start) > TAP) this.isDragged = true;
    const isLed = this.leader !== null && this.leader !== touch && clock.now - this.ledAt < REST;
    if (isLed) return;
    this.leader = touch;
    this.ledAt = clock.now;
    const { x, y } = this.wayOf(from, touch.position);
    if (this.horizontal && x !== 0) this.drag(this.xAxis, x);
    if (this.vertical && y !== 0) this.drag(this.yAxis, y);
  }

  private drag(axis: ScrollAxis, by: number): void {
    axis.drag(by);
    this.startScrolling();
  }

  /** Of nested scroll views, the innermost one that can still move in that direction does. */
  private turnWheel(touch: SceneTouch): void {
    if (!this.canScroll || this.fingers.size > 0) return;
    const { x, y } = this.wayOf(touch.previous, touch.position);
    const isSideways = Math.abs(x) > Math.abs(y);
    const isOpen = isSideways ? this.horizontal : this.vertical;
    const moves = isOpen && (isSideways ? this.xAxis.turnWheel(x) : this.yAxis.turnWheel(y));
    if (!moves) return;
    this.startScrolling();
    touch.stop();
  }

  private endPresses(): void {
    for (const touch of this.fingers.keys()) {
      const isElsewhere = (takerOf(touch) ?? this) !== this;
      if (!isElsewhere && !touch.left.has(touch.target)) touch.cancelInside(this.node);
    }
  }

  /** The distance between two screen points in the units of the content, which may be scaled. */
  private wayOf(from: Point, to: Point): Vec2 {
    const { view } = this;
    return placeOn(view, to)?.minus(placeOn(view, from)!) ?? Vec2.ZERO;
  }

  // Frames

  private startScrolling(): void {
    this.isScrolling = true;
    this.wake();
  }

  /** Steps continue while the node is hidden, so that "scroll-ended" is always sent. */
  private wake(): void {
    if (this.stepping) return;
    this.stepping = true;
    this.schedule(this.step);
  }

  private readonly step = (dt: number): void => {
    if (!this.contentNode.valid) return this.rest();
    const isHeld = this.fingers.size > 0;
    const movesX = this.xAxis.step(dt, isHeld);
    const movesY = this.yAxis.step(dt, isHeld);
    this.tellMove();
    if (!isHeld && !movesX && !movesY) this.rest();
  };

  private tellMove(): void {
    const { x, y } = this.contentNode;
    if (x === this.seenX && y === this.seenY) return;
    this.seenX = x;
    this.seenY = y;
    this.node.events?.send('scrolling', this.self, false);
  }

  private rest(): void {
    this.stepping = false;
    this.unschedule(this.step);
    if (!this.isScrolling) return;
    this.isScrolling = false;
    this.node.events?.send('scroll-ended', this.self, false);
  }

  // Sizes

  private begin(): void {
    this.contentNode.on('size-changed', this.sizesChanged, this);
    this.view.on('size-changed', this.sizesChanged, this);
    this.sizesChanged();
    this.changed();
  }

  private leaveContent(): void {
    this.contentNode?.off('size-changed', this.sizesChanged, this);
    this.contentNode?.parent?.off('size-changed', this.sizesChanged, this);
  }

  private sizesChanged(): void {
    this.xAxis.sizesChanged();
    this.yAxis.sizesChanged();
  }
}
