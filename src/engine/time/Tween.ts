import type { Point } from '../math/Vec2';
import { type Easing, type EasingName, easings } from './easings';
import { GOES_ON, type Step, steps } from './tweenSteps';
import { tweens } from './tweens';

/** The properties that a tween can move: numbers and points, written through their setters. */
export type Goal<T> = {
  -readonly [K in keyof T as T[K] extends number | Point ? K : never]?: T[K] extends number
    ? number
    : Point | number;
};

/**
 * Moves properties of a node, a component or any other object over time. Build it step by step, then `start`:
 * `tween(node).to(0.2, { scale: 1.2 }, 'quadOut').to(0.1, { scale: 1 }).call(showText).start()`.
 * It goes on while its node is inactive.
 */
export class Tween<T extends object> implements Step {
  private steps: Step[] = [];
  private times = 1;
  private round = 0;
  private at = 0;
  private isRunning = false;
  private stopped = false;
  private whenDone: Promise<void> | null = null;
  private settle: (() => void) | null = null;

  constructor(readonly target: T) {}

  get running(): boolean {
    return this.isRunning;
  }

  /** To these values, from what they are when the step begins. One number can stand for both of a point. */
  to(seconds: number, goal: Goal<T>, easing: EasingName | Easing = 'linear'): this {
    return this.add(steps.move(this.target, goal, false, seconds, easingOf(easing)));
  }

  /** By these amounts. */
  by(seconds: number, change: Goal<T>, easing: EasingName | Easing = 'linear'): this {
    return this.add(steps.move(this.target, change, true, seconds, easingOf(easing)));
  }

  wait(seconds: number): this {
    return this.add(steps.wait(seconds));
  }

  /** At the end: called when the tween ends by itself, not when it is stopped. */
  call(call: () => void): this {
    return this.add(steps.call(call));
  }

  /** Tweens that run at the same time, also of other targets; do not start them yourself. */
  together(...tweens: Tween<object>[]): this {
    return this.add(steps.together(tweens));
  }

  /** Runs all steps that many times; without a number until it is stopped. */
  repeat(times = Infinity): this {
    this.times = times;
    return this;
  }

  /** Moves from the next frame on; that is also when the first step looks where it begins. */
  start(): this {
    this.stop();
    this.isRunning = true;
    tweens.add(this);
    return this;
  }

  /** Leaves everything where it is now. */
  stop(): void {
    this.isRunning = false;
    this.stopped = true;
    this.settle?.();
    this.settle = null;
    this.whenDone = null;
  }

  /** Resolves in every case: at the end, when stopped, and when the target is destroyed. */
  get done(): Promise<void> {
    if (!this.isRunning) return Promise.resolve();
    this.whenDone ??= new Promise((resolve) => {
      this.settle = resolve;
    });
    return this.whenDone;
  }

  /** The layer's own. */
  begin(): void {
    this.stopped = false;
    this.round = 0;
    this.at = 0;
    this.steps[0]?.begin();
  }

  /** The layer's own. */
  go(dt: number): number {
    let rest = dt;
    let restOfRound = this.at === 0 ? dt : NaN;
    while (this.at < this.steps.length && !this.stopped && !isGone(this.target)) {
      rest = this.steps[this.at]!.go(rest);
      if (rest === GOES_ON) return GOES_ON;
      this.next();
      if (this.at > 0) continue;
      // Steps without a length would repeat for ever within this frame.
      if (rest === restOfRound) return GOES_ON;
      restOfRound = rest;
    }
    return rest;
  }

  private next(): void {
    this.at++;
    if (this.at === this.steps.length && ++this.round < this.times) this.at = 0;
    this.steps[this.at]?.begin();
  }

  private add(step: Step): this {
    this.steps.push(step);
    return this;
  }
}

function isGone(target: object): boolean {
  return (target as { valid?: boolean }).valid === false;
}

function easingOf(easing: EasingName | Easing): Easing {
  return typeof easing === 'string' ? easings[easing] : easing;
}

export function tween<T extends object>(target: T): Tween<T> {
  return new Tween(target);
}
