import { X, Y } from '../layout/lines';
import { easings } from '../time/easings';
import type { ScrollView } from './ScrollView';

/** What is left of the speed after a second of gliding on, within the content and outside of it. */
const KEPT = 0.03;
const KEPT_OUTSIDE = 1e-8;
/** Units a second: slower counts as standing. */
const SLOWEST = 30;
/** Seconds from outside back to the edge. */
const BACK = 0.25;
/** Seconds that the content needs for a turn of the mouse wheel. */
const TURN = 0.12;
/** How far a finger can pull the content off its edge, as a share of the view. */
const LOOSEST = 0.5;
/** An offset comes back from the content's place with small errors. */
const ROUNDING = 1e-3;
/** Sums of frame times miss a round number by a hair. */
const HAIR = 1e-6;

/**
 * One direction of a scroll view. Its offset says how far the view has left the start of the content: the left or
 * upper edge, or the opposite one when reversed.
 */
export class ScrollAxis {
  reversed = false;
  /** Content shorter than the view rests in its middle, not at its start. */
  centred = false;
  /** Takes over when a finger lets go, instead of the inertia. */
  land: ((speed: number) => void) | null = null;
  /** Whether parts of the content are still coming: a goal may move until they are there. */
  isGrowing = (): boolean => false;

  /** Offset units a second. */
  speed = 0;
  private length = 0;
  private viewLength = 0;
  /** From then on it keeps its offset when sizes change. */
  private isPlaced = false;
  /** The player moved it: it comes back from outside by itself. */
  private isLoose = false;
  /** Dragged since the last frame. */
  private dragged = 0;

  private goal: (() => number) | null = null;
  private from = 0;
  private passed = 0;
  private seconds = 0;
  /** Where the goal was when the time had run out. */
  private reached = NaN;
  /** The mouse wheel moves it: 1 on, -1 back. */
  private turning = 0;

  constructor(
    private readonly scroll: ScrollView,
    readonly side: typeof X | typeof Y,
  ) {}

  /** Whether it goes on after a swipe. */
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

  /** False while the player sees more than the content. */
  get isInside(): boolean {
    const { offset } = this;
    return Math.abs(offset - this.clamp(offset)) < ROUNDING;
  }

  /** From an offset counted from the left or the top to one from the start, and back. */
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

  /** Starts at the start, once. */
  open(): void {
    if (!this.isPlaced) this.toStart();
  }

  /** Content or view changed their size: what the view shows stays, unless the content ends before. */
  sizesChanged(): void {
    const { offset } = this;
    const isAtStart = offset === this.smallest;
    const beyond = Math.max(offset - this.largest, 0);
    this.readSizes();
    if (!this.isPlaced) return;
    this.offset = isAtStart ? this.smallest : Math.min(offset, this.largest + beyond);
    this.follow();
  }

  /** Moves what the view shows, and with it every movement that goes on. */
  shift(by: number): void {
    this.offset += by;
    this.from += by;
  }

  /** Follows a finger; outside of the content ever less. */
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

  /** Moves with the mouse wheel, never off its edge. False when it stands at the end of that way. */
  turnWheel(by: number): boolean {
    const way = this.startsHigh ? by : -by;
    const to = this.clamp((this.turning === 0 ? this.offset : this.goal!()) + way);
    if (Math.abs(to - this.offset) < ROUNDING) return false;
    this.glide(() => this.clamp(to), TURN);
    this.turning = Math.sign(way);
    return true;
  }

  /** Moves to a goal, which may itself move meanwhile. */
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

  /** Brings a movement in line with its goal. */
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

  /** Gives whether it goes on moving. */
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
    // Rows that were drawn on arrival may have moved the goal once more.
    const end = this.goal!();
    if (end === this.reached && !this.isGrowing()) this.arrive();
    this.reached = end;
    return this.goal !== null;
  }

  private arrive(): void {
    const turning = this.turning;
    this.leaveGoal();
    // What rests only at certain places goes on to the next one.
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

  /** How far the content comes off its edge when a finger pulls so far. */
  private yield(pull: number): number {
    const most = this.viewLength * LOOSEST;
    return most > 0 ? (pull * most) / (Math.abs(pull) + 2 * most) : 0;
  }

  /** The other way round. */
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

  /** Whether the content starts where the coordinate is highest. */
  private get startsHigh(): boolean {
    return (this.side === Y) !== this.reversed;
  }
}
