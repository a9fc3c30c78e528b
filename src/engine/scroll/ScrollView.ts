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
    /** The content of the node's scroll view moved; once a frame at most. */
    scrolling: [view: ScrollView];
    /** It came to rest: after a swipe, and after every scroll by code, also when nothing had to move. */
    'scroll-ended': [view: ScrollView];
  }
}

/** A finger that goes further than this scrolls, and presses nothing any more. */
const TAP = 20;
/** Milliseconds that the finger which leads the content rests until another one can. */
const REST = 100;

/**
 * Moves its content behind the content's parent, the view, which usually has a `Mask`. Offsets count from the upper
 * left corner of the content.
 */
@component('ScrollView', { copies: ['content', 'cancelInnerEvents', 'startsRight'] })
export class ScrollView extends Component implements Toucher {
  /** Whether a finger can scroll sideways. */
  @watched horizontal = false;
  @watched vertical = true;
  /** Whether scrolling ends the press of what lies below the finger. */
  cancelInnerEvents = true;

  /** The layer's own. */
  readonly xAxis = new ScrollAxis(this, X);
  /** The layer's own. */
  readonly yAxis = new ScrollAxis(this, Y);

  private contentNode!: SceneNode;
  /** The fingers on it, each with the place up to which the content knows its way. */
  private readonly fingers = new Map<SceneTouch, Vec2>();
  /** The one that the content follows, and when it last did. */
  private leader: SceneTouch | null = null;
  private ledAt = 0;
  /** A finger that moved or stopped the content has left, others are still there. */
  private isMoved = false;
  /** One of them went further than a tap. */
  private isDragged = false;
  private isScrolling = false;
  private stepping = false;
  private seenX = 0;
  private seenY = 0;
  /** What its events hand over, made once. */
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

  /** Its parent is the view. */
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
    // A restart ended all timers, but not what waits in a pool.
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

  /** Whether a finger can move it now. */
  get canScroll(): boolean {
    return this.enabledInHierarchy && this.contentNode?.valid;
  }

  // Where it stands

  get offset(): Vec2 {
    const { xAxis, yAxis } = this;
    return new Vec2(xAxis.turn(xAxis.offset), yAxis.turn(yAxis.offset));
  }

  get largestOffset(): Vec2 {
    return new Vec2(Math.max(this.xAxis.largest, 0), Math.max(this.yAxis.largest, 0));
  }

  /** From the first movement until "scroll-ended". */
  get scrolling(): boolean {
    return this.isScrolling;
  }

  // Moving by code; 0 seconds: at once

  /** As far as the content goes. Counts only for the directions in which a finger can scroll. */
  scrollToOffset({ x, y }: Point, seconds = 0): void {
    if (this.horizontal) this.scrollTo(this.xAxis, () => x, seconds);
    if (this.vertical) this.scrollTo(this.yAxis, () => y, seconds);
    this.startScrolling();
  }

  /** 0 is the left and the bottom, 1 the right and the top. */
  scrollToShare({ x, y }: Point, seconds = 0): void {
    if (this.horizontal) this.scrollTo(this.xAxis, () => this.xAxis.largest * x, seconds);
    if (this.vertical) this.scrollTo(this.yAxis, () => this.yAxis.largest * (1 - y), seconds);
    this.startScrolling();
  }

  /** Where the content was at first. */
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

  /** Leaves the content where it is now. */
  stop(): void {
    this.xAxis.stop();
    this.yAxis.stop();
  }

  /** The layer's own: moves along one axis to a goal that may itself move meanwhile. */
  glide(axis: ScrollAxis, goal: () => number, seconds: number): void {
    axis.glide(goal, seconds);
    this.startScrolling();
  }

  private scrollTo(axis: ScrollAxis, goal: () => number, seconds: number): void {
    this.glide(axis, () => axis.clamp(axis.turn(goal())), seconds);
  }

  // Moving by a finger

  touchStarted(touch: SceneTouch): void {
    if (!this.canScroll) return;
    const isRolling = this.fingers.size === 0 && (this.xAxis.isRolling || this.yAxis.isRolling);
    this.fingers.set(touch, touch.position);
    this.wake();
    if (isRolling) this.stop();
    else if (!this.isDragged) return;
    // A finger that stops the content, or comes to another one that drags it, taps nothing.
    take(touch, this);
    touch.keepFromInside(this.node);
    touch.stop();
  }

  /** What a moving finger does. Code may replace it for all scroll views, on the prototype. */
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

  /** Also when the finger left the row where it began. */
  touchCancelled(touch: SceneTouch): void {
    this.touchEnded(touch);
  }

  /** Whether this finger moves something else, such as a nested scroll view, or may still come to do so. */
  isTakenElsewhere(touch: SceneTouch): boolean {
    const taker = takerOf(touch) ?? chooseTaker(touch);
    if (taker !== null) take(touch, taker);
    return taker !== this;
  }

  /** Moves the content with the finger. Of several one leads; when it rests or leaves, another one can. */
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

  /** Of nested scroll views the innermost that can still go that way moves. */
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

  /** From one point of the screen to another in the units of the content, which may be scaled with all around it. */
  private wayOf(from: Point, to: Point): Vec2 {
    const { view } = this;
    return placeOn(view, to)?.minus(placeOn(view, from)!) ?? Vec2.ZERO;
  }

  // Frames

  private startScrolling(): void {
    this.isScrolling = true;
    this.wake();
  }

  /** Steps also while the node is hidden: whoever waits for the end hears of it. */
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
