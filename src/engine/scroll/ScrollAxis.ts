import { X, Y } from '../layout/lines';
import { easings } from '../time/easings';
import { HAIR } from '../time/hair';
import type { ScrollView } from './ScrollView';

/** The share of the speed that is left after one second of rolling, inside the content and outside of it. */
const KEPT = 0.03;
const KEPT_OUTSIDE = 1e-8;
/** Units per second; a slower movement stops. */
const SLOWEST = 30;
/** Seconds for the way from outside back to the edge. */
const BACK = 0.25;
/** Seconds that a movement by the mouse wheel takes. */
const TURN = 0.12;
/** How far a finger can pull the content off its edge, as a share of the view. */
const LOOSEST = 0.5;
/** A tolerance: an offset calculated from the content's position has small errors. */
const ROUNDING = 1e-3;

/**
 * One direction of a scroll view. The offset is the distance of the view from the start of the content, which is the
 * left or upper edge, or the opposite one when `reversed`.
 */
export class ScrollAxis {
  reversed = false;
  /** True: content shorter than the view is centred instead of standing at its start. */
  centred = false;
  /** Called with the speed when a finger lets go, to move the content instead of letting it roll. */
  land: ((speed: number) => void) | null = null;
  /** Whether parts of the content are still being made, so that the goal of a movement may change. */
  isGrowing = (): boolean => false;

  /** The speed in units per second. */
  speed = 0;
  private length = 0;
  private viewLength = 0;
  /** True once the start position is set: from then on the offset is kept when sizes change. */
  private isPlaced = false;
  /** True after the player moved the content: it then returns to the edge by itself. */
  private isLoose = false;
  /** The distance dragged since the last frame. */
  private dragged = 0;

  private goal: (() => number) | null = null;
  private from = 0;
  private passed = 0;
  private seconds = 0;
  /** The goal at the last frame after the time had run out. */
  private reached = NaN;
  /** The direction of a movement by the mouse wheel, 1 or -1; 0 without one. */
  private turning = 0;

  constructor(
    private readonly scroll: ScrollView,
    readonly side: typeof X | typeof Y,
  ) {}

  /** Whether the content is still moving after a swipe. */
  get isRolling(): boolean {
    return Math.abs(this.speed) > SLOWEST;
  }

  /** The length of the view. */
  get room(): number {
    return this.viewLength;
  }

  get smallest(): number {
    return this.centred ? Math.min((this.length - this.viewLength) / 2, 0) : 0;
  }

  get largest(): number {
    return Math.max(this.length - this.viewLength, this.smallest);
  }

  get offset(): number {
    const { at, anchor } = this.side;
    const { content, view } = this.scroll;
    if (this.startsHigh) {
      return content[at] + (1 - content[anchor]) * this.length - (1 - view[anchor]) * this.viewLength;
    }
    return content[anchor] * this.length - content[at] - view[anchor] * this.viewLength;
  }

  set offset(to: number) {
    const { at, anchor } = this.side;
    const { content, view } = this.scroll;
    if (this.startsHigh) {
      content[at] = to - (1 - content[anchor]) * this.length + (1 - view[anchor]) * this.viewLength;
    } else content[at] = content[anchor] * this.length - to - view[anchor] * this.viewLength;
  }

  /** False while the view extends beyond the content. */
  get isInside(): boolean {
    const { offset } = this;
    return Math.abs(offset - this.clamp(offset)) < ROUNDING;
  }

  /** Converts an offset from the left or top into one from the start, and back. */
  turn(offset: number): number {
    return this.reversed ? this.largest - offset : offset;
  }

  clamp(offset: number): number {
    return Math.min(Math.max(offset, this.smallest), this.largest);
  }

  toStart(): void {
    this.readSizes();
    this.isPlaced = true;
    this.stop();
    this.offset = this.smallest;
  }

  /** Moves to the start, but only the first time. */
  open(): void {
    if (!this.isPlaced) this.toStart();
  }

  /** Called when content or view changed their size: the visible part stays unless the content is too short. */
  sizesChanged(): void {
    const { offset } = this;
    const isAtStart = offset === this.smallest;
    const beyond = Math.max(offset - this.largest, 0);
    this.readSizes();
    if (!this.isPlaced) return;
    this.offset = isAtStart ? this.smallest : Math.min(offset, this.largest + beyond);
    this.follow();
  }

  /** Moves the content and the start of a running movement by the same distance. */
  shift(by: number): void {
    this.offset += by;
    this.from += by;
  }

  /** Follows a finger; the further outside of the content, the less. */
  drag(by: number): void {
    this.leaveGoal();
    this.isLoose = true;
    const { offset } = this;
    const edge = this.clamp(offset);
    const finger = edge + this.pull(offset - edge) + (this.startsHigh ? by : -by);
    const nearest = this.clamp(finger);
    this.offset = nearest + this.yield(finger - nearest);
    this.dragged += this.offset - offset;
  }

  letGo(rollsOn: boolean): void {
    this.dragged = 0;
    if (!rollsOn) this.speed = 0;
    if (this.isLoose) this.land?.(this.speed);
  }

  /** Moves by the mouse wheel, never beyond the edge. False when the edge is already reached. */
  turnWheel(by: number): boolean {
    const way = this.startsHigh ? by : -by;
    const to = this.clamp((this.turning === 0 ? this.offset : this.goal!()) + way);
    if (Math.abs(to - this.offset) < ROUNDING) return false;
    this.glide(() => this.clamp(to), TURN);
    this.turning = Math.sign(way);
    return true;
  }

  /** Moves to a goal, which may change during the movement. */
  glide(goal: () => number, seconds: number): void {
    this.stop();
    this.isLoose = false;
    this.goal = goal;
    this.from = this.offset;
    this.seconds = seconds;
    this.passed = 0;
    this.reached = NaN;
    this.follow();
  }

  /** Updates the offset of a running movement to its goal and the time passed. */
  follow(): void {
    if (this.goal === null) return;
    const end = this.goal();
    const isOver = this.passed + HAIR >= this.seconds;
    const share = isOver ? 1 : easings.quadOut(this.passed / this.seconds);
    this.offset = isOver ? end : this.from + (end - this.from) * share;
  }

  stop(): void {
    this.speed = 0;
    this.leaveGoal();
  }

  private leaveGoal(): void {
    this.goal = null;
    this.turning = 0;
  }

  /** Returns whether the movement continues. */
  step(dt: number, isHeld: boolean): boolean {
    if (this.goal !== null) return this.glideOn(dt);
    if (isHeld) {
      this.speed = (this.speed + this.dragged / dt) / 2;
      this.dragged = 0;
      return false;
    }
    if (this.speed !== 0) this.rollOn(dt);
    if (this.speed === 0) this.comeBack();
    return this.speed !== 0 || this.goal !== null;
  }

  private glideOn(dt: number): boolean {
    this.passed += dt;
    this.follow();
    if (this.passed + HAIR < this.seconds) return true;
    // Rows drawn at the end of the way may have changed the goal again.
    const end = this.goal!();
    if (end === this.reached && !this.isGrowing()) this.arrive();
    this.reached = end;
    return this.goal !== null;
  }

  private arrive(): void {
    const turning = this.turning;
    this.leaveGoal();
    // Content with fixed stops, such as pages, continues to the next one.
    if (turning !== 0) this.land?.(turning * Infinity);
  }

  private rollOn(dt: number): void {
    const { isInside } = this;
    this.offset += this.speed * dt;
    this.speed *= Math.pow(isInside ? KEPT : KEPT_OUTSIDE, dt);
    if (!this.isRolling) this.speed = 0;
  }

  private comeBack(): void {
    if (!this.isLoose) return;
    const { offset } = this;
    if (offset < this.smallest) this.glide(() => this.smallest, BACK);
    else if (offset > this.largest) this.glide(() => this.largest, BACK);
    this.isLoose = false;
  }

  /** How far the content leaves its edge when a finger pulls it by `pull`. */
  private yield(pull: number): number {
    const most = this.viewLength * LOOSEST;
    return most > 0 ? (pull * most) / (Math.abs(pull) + 2 * most) : 0;
  }

  /** The inverse of `yield`. */
  private pull(way: number): number {
    const most = this.viewLength * LOOSEST;
    const far = Math.min(Math.abs(way), most * 0.9);
    return most > 0 ? (Math.sign(way) * 2 * most * far) / (most - far) : 0;
  }

  private readSizes(): void {
    const { content, view } = this.scroll;
    this.length = content[this.side.size];
    this.viewLength = view[this.side.size];
  }

  /** Whether the content starts at the end with the highest coordinate. */
  private get startsHigh(): boolean {
    return (this.side === Y) !== this.reversed;
  }
}
